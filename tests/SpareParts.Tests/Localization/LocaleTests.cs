using Coppermere.Localization;

namespace Coppermere.SpareParts.Tests;

public sealed class LocaleTests : ServicesFixture
{
    [SetUICulture("sv-SE")]
    [TestCase("-,a,b\nEN,Yes,No\nSE,Ja,Nej\nDE,Ja,Nein", "Nej")]
    [TestCase("-,a,b\nEN,Yes,No\nDE,Ja,Nein", "Nein")]
    [TestCase("-,a,b\nEN,Yes,No\n\nSE,Ja,Nej", "No")]
    [TestCase("-,a,b\nSE,Ja", "b")]
    public void The_older_table_is_read_by_rows(string table, string text)
    {
        Ship(("StringTable", table));
        Assert.That(new Locale().GetString("b"), Is.EqualTo(text));
    }

    [Test]
    [SetUICulture("de-DE")]
    public void A_text_in_several_languages_speaks_the_players()
    {
        var text = new LocaleString();
        text.SetAll("Yes");
        text.Set(LocaleType.DE, "Ja");
        Assert.That($"{text}", Is.EqualTo("Ja"));
    }
}
