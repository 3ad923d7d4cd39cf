using Coppermere.Content;
using Coppermere.Loop;

namespace VelModule.Localization;

public sealed class LocalizationHelper
{
    public static BaseLocalizationManager Manager => Current.LoadedManager ??= new LoadAllLocalizationManager();

    internal static LocalizationHelper Current => GameLoop.Current.GetSingleton<LocalizationHelper>();

    /// <summary>The manager that provides the texts; null until the first use.</summary>
    internal BaseLocalizationManager? LoadedManager { get; set; }

    /// <inheritdoc cref="BaseLocalizationManager.Initialize"/>
    public static void Initialize() => Manager.Initialize();

    public static void ChangeLanguage(SystemLanguage language) => Manager.ChangeLanguage(language);

    public static SystemLanguage GetLanguage() => Manager.GetLanguage();

    public static string GetString(string key) => Manager.GetString(key);

    public static bool TryGetString(string key, out string message) => Manager.TryGetString(key, out message);

    private sealed class LoadAllLocalizationManager : BaseLocalizationManager
    {
        private const string Folder = "Localization";

        public LoadAllLocalizationManager()
        {
            foreach (var path in Resources.Current.PathsIn(Folder))
                if (Resources.Current.Text(path) is { } text) Strings.LoadStringInfosFromJson(text);
        }
    }
}
