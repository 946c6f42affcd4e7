/*
 * Round-trips texts through EncryptionUtility, an empty one and one with a non-ASCII letter among
 * them, and checks that input which is no cipher fails with a FormatException.
 */
namespace KestovarWords.Tests;

public class EncryptionTests
{
    const string PassPhrase = "sixteen letters!";

    [Theory]
    [InlineData("")]
    [InlineData("{\"Coins\":150,\"Name\":\"Žofie\"}")]
    public void A_text_comes_back_and_only_the_first_letters_of_the_phrase_count(string text)
    {
        var cipher = EncryptionUtility.EncryptAES(text, PassPhrase);
        // The pass phrase is exactly sixteen characters long, so the words appended here must not
        // change the key.
        Assert.Equal(text, EncryptionUtility.DecryptAES(cipher, PassPhrase + " and more"));
    }

    [Fact]
    public void Plain_text_is_refused() => Assert.Throws<FormatException>(() => EncryptionUtility.DecryptAES("{\"Coins\":150}", PassPhrase));
}
