using System.Text.Json;
using Coppermere.Content;
using VelModule.Localization;
using VelModule.TWConsent;

namespace Custom.Tests.Popups;

public sealed class MakersNameTests
{
    [TestCase(SystemLanguage.English, "Smith & {Sons}", "May Smith & {Sons} ask?")]
    [TestCase(SystemLanguage.German, "Smith & {Sons}", "Darf Smith & {Sons} fragen?")]
    public void Question_contains_the_name_of_the_maker(SystemLanguage language, string maker, string question)
    {
        using var game = new GameScreen();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["TWConsentSetting"] = JsonSerializer.SerializeToUtf8Bytes(new { companyDisplayName = maker }),
            ["TWConsentLocalization"] = """
                [{ "key": "Language", "values": ["English", "German"] }, { "key": "MayCount", "values": ["May {0} ask?", "Darf {0} fragen?"] }]
                """u8.ToArray(),
        }).WithFallback(Resources.Current);
        LocalizationHelper.Manager.ChangeLanguage(language);
        Assert.That(Translations.Get("MayCount"), Is.EqualTo(question));
    }
}
