using Coppermere.Content;
using Coppermere.Loop;

namespace VelModule.Localization;

/// <summary>The language of the whole game, with the texts that ship with it.</summary>
public static class LocalizationHelper
{
    public static BaseLocalizationManager Manager => GameLoop.Current.The<LoadAllLocalizationManager>();

    private sealed class LoadAllLocalizationManager : BaseLocalizationManager
    {
        public LoadAllLocalizationManager()
        {
            if (Resources.Current.Text("Localization") is { } text) Strings.LoadStringInfosFromJson(text);
        }
    }
}
