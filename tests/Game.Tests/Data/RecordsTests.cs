/*
 * Pins the JSON form of records: the names and order of members, enum keys as text, and values
 * that come from elsewhere than the member of their name. Literal text and objects go through
 * GameJson or a converter, with neither disk nor server involved.
 */
using KestovarWords.Data;
using KestovarWords.Data.Reference;
using KestovarWords.Net;
using Newtonsoft.Json;

namespace KestovarWords.Tests;

public class RecordsTests
{
    [Fact]
    public void An_inventory_is_written_member_for_member()
    {
        var inventory = new PlayerInventoryDTO { Coins = 150, PowerUps = new() { [PowerUpTypeDTO.RevealSpecificLetter] = 2 } };
        const string Text = """{"GameDataId":1,"Coins":150,"MetaPoints":0,"PowerUps":{"RevealSpecificLetter":2}}""";
        Assert.Equal(Text, GameJson.Write(inventory));
        Assert.Equal(2, GameJson.Read<PlayerInventoryDTO>(Text)!.PowerUps[PowerUpTypeDTO.RevealSpecificLetter]);
    }

    [Fact]
    public void A_word_takes_its_answer_from_the_question_whatever_else_was_sent()
    {
        // Placement 1 makes the word vertical against the IsHorizontal that was sent, and the
        // question's "HARP" beats the outer "WRONG".
        const string Text = """{"StartRow":2,"Placement":1,"Answer":"WRONG","IsHorizontal":true,"Question":{"Answer":"HARP"}}""";
        var word = GameJson.Read<BalanceWordDTO>(Text)!;
        Assert.Equal(("HARP", false, 2), (word.Answer, word.IsHorizontal, word.StartRow));
    }

    [Fact]
    public void A_wager_travels_by_its_fields_and_money_stays_exact()
    {
        Assert.Contains("\"CurrentWager\":-1", GameJson.Write(new PlayerFinalKestovarWagerDTO { CurrentWager = -1 }));
        var step = GameJson.Read<BalanceWordStreakDTO>("""{"RegularRewardMultiplier":1.1}""")!;
        // The cast cuts off decimals, so a product even slightly below 110 would show as 109.
        Assert.Equal(110, (int)(100 * step.RegularRewardMultiplier));
        // Halves are rounded away from zero; rounding to even would give 1.00 and -2.34.
        Assert.Equal("[1.01,-2.35]", JsonConvert.SerializeObject((decimal[])[1.005m, -2.345m], new DecimalFormatJsonConverter()));
    }

    [Fact]
    public void Reference_data_reads_by_its_versioned_keys()
    {
        const string Text = """{"int_setting8.0.0":{"entities":[{"alt_values":[],"document":{"reference":"CurrencyCoinsStartingAmount","value":100}}]}}""";
        var settings = GameJson.Read<IntSettingRefDataDTO>(Text)!.Version8;
        Assert.Equal(100, settings.GetValue(IntSettingsType.CurrencyCoinsStartingAmount));
        // A setting that the data doesn't list reads as 0 instead of throwing.
        Assert.Equal(0, settings.GetValue(IntSettingsType.PowerUpRevealRandomLetterStartingAmount));
    }
}
