using Coppermere.Localization;

namespace Coppermere.SpareParts.Tests;

public sealed class LocaleTests : ServicesFixture
{
    [SetUICulture("sv-SE")]
    [TestCase("-,a,b\nEN,Yes,No\nSE,Ja,Nej\nDE,Ja,Nein", "Nej")]
    [TestCase("-,a,b\nEN,Yes,No\nDE,Ja,Nein", "Nein")]
    [TestCase("-,a,b\nEN,Yes,No\n\nSE,Ja,Nej", "No")]
    [TestCase("-,a,b\nSE,Ja", "b")]
    public void Reads_the_row_of_the_players_language_or_else_the_last_one(string table, string text)
    {
        Ship(("StringTable", table));
        Assert.That(new Locale().GetString("b"), Is.EqualTo(text));
    }

    [Test]
    [SetUICulture("de-DE")]
    public void Locale_string_converts_to_the_players_language()
    {
        var text = new LocaleString();
        text.SetAll("Yes");
        text.Set(LocaleType.DE, "Ja");
        Assert.That($"{text}", Is.EqualTo("Ja"));
    }
}
