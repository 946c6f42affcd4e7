namespace KestovarWords.ContentSmith;

/// Answers that stand in rows can also be read downwards, and the eye finds there what nobody wrote.
/// None of it may be a word that you wouldn't say to a child.
public static class Manners
{
    static readonly string[] _unsaid = """
        ANAL ANUS ARSE ASS BARF BASTARD BITCH BLOODY BONDAGE BONER BOOB BOOZE BREAST BUGGER BUTT CLIT COCAINE COCK COK COON CORPSE CRACK
        CRAP CUM CUNT DAMN DEAD DIC DIE DIK DILDO DRUG DRUNK DYKE EROTIC FAG FANNY FAP FART FCK FUC FUK HAG HANG HELL HEROIN HOE HOMO HOOKER
        HORNY IDIOT JAP JERK JIZ JUNKIE KIKE KILL KKK KNOB LSD LUST METH MILF MORON MUFF MURDER NAZI NEGRO NIG NIPPLE NUDE OMFG OPIUM
        ORGY PAKI PEDO PEE PENIS PIMP PIS POO PORN POX PRICK PUBE PUBIC PUS RAPE RECTUM RETARD SADIST SCROT SEMEN SEX SHAG SHIT SLAG SLAVE
        SLUT SMUT SNOT SPERM SPIC STD STFU STUPID SUICID SUK SUX TERROR TIT TURD TWAT UGLY URIN VAGIN VOMIT VULVA WANK WHOR WTF XXX
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// The unsaid words in the columns of a stack: one answer in each row, from the top.
    public static IEnumerable<string> Slips(IReadOnlyList<(int Column, string Answer)> rows) =>
        from column in Enumerable.Range(rows.Min(row => row.Column), rows.Max(row => row.Column + row.Answer.Length))
        let text = string.Concat(rows.Select(row => row.Answer.ElementAtOrDefault(column - row.Column) is var letter and not '\0' ? letter : ' '))
        from word in _unsaid
        where text.Contains(word, StringComparison.Ordinal)
        select word;
}
