using System.Globalization;
using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using VelModule.Localization;

namespace Coppermere.Foundation.Tests.Localization;

public sealed class LocalizationTests
{
    private const string Texts = """
        [
          { "key": "Language", "values": ["English", "Korean", "Elvish"] },
          { "key": "hello", "values": ["Hello", "안녕", "Mae govannen"] }
        ]
        """;
    private const string MoreTexts = """[{ "key": "Language", "values": ["English"] }, { "key": "bye", "values": ["Bye"] }]""";

    private GameLoop _game;

    [SetUp]
    public void Begin()
    {
        Preferences.Current = new();
        _game = new();
    }

    [TearDown]
    public void End()
    {
        _game.Dispose();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>());
    }

    [Test]
    [SetUICulture("ko-KR")]
    public void Language_is_that_of_the_device_until_the_player_selects_another()
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["Localization/Map"] = Encoding.UTF8.GetBytes(Texts),
            ["Localization/Play"] = Encoding.UTF8.GetBytes(MoreTexts),
        });
        var manager = LocalizationHelper.Manager;
        Assert.That((manager.GetString("hello"), manager.GetString("bye"), manager.GetString("what")), Is.EqualTo(("안녕", "Bye", "what")));
        Assert.That(manager.TryGetString("bye", out var key), Is.False);

        var changes = new List<(SystemLanguage, SystemLanguage)>();
        manager.LanguageChanged += (old, language) => changes.Add((old, language));
        manager.ChangeLanguage(SystemLanguage.Korean);
        manager.ChangeLanguage(SystemLanguage.English);
        Assert.That(changes, Is.EqualTo(new[] { (SystemLanguage.Korean, SystemLanguage.English) }));
        Assert.That((manager.GetString("hello"), Preferences.Current.GetInt("VELMODULE_LOCALIZATION_LANGUAGE")), Is.EqualTo(("Hello", 10)));
    }

    [TestCase(SystemLanguage.Korean, 1)]
    [TestCase(SystemLanguage.Unknown, 0)]
    public void Listeners_get_the_initial_language_unless_it_is_unknown(SystemLanguage stored, int times)
    {
        Preferences.Current.SetInt("VELMODULE_LOCALIZATION_LANGUAGE", (int)stored);
        var changes = new List<SystemLanguage>();
        LocalizationHelper.Manager.LanguageChanged += (_, language) => changes.Add(language);
        LocalizationHelper.Initialize();
        Assert.That(changes, Is.EqualTo(Enumerable.Repeat(stored, times)));
    }

    [TestCase("nb-NO", SystemLanguage.Norwegian)]
    [TestCase("zh-Hant-TW", SystemLanguage.ChineseTraditional)]
    [TestCase("de", SystemLanguage.German)]
    public void Device_language_is_found_by_its_culture(string culture, SystemLanguage language)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new(culture);
        Assert.That(SystemLanguages.Current, Is.EqualTo(language));
        CultureInfo.CurrentUICulture = before;
    }
}
