using Coppermere.Storage;
using Tarnwick;

namespace Custom;

/// <summary>Decides where the player begins once the game has started.</summary>
internal sealed class FirstPage : Trait
{
    private const string AccountDeletedKey = "AccountDeletedButNotAccessedApp"; // 1 until the next start

    /// <summary>Who is new here learns to play before he sees the map.</summary>
    protected override void OnStarted()
    {
        if (Preferences.Current.GetInt(AccountDeletedKey) == 1 || PlatformContext.Instance.IsFirstRun && PlayerInfo.HighestClearedLevelIndex == 0)
        {
            Preferences.Current.SetInt(AccountDeletedKey, 0);
            LevelPage.GoToLevel(1);
            return;
        }
        SwitchSceneManager.Instance.SwitchScene("", GameScenes.Map, () => PageManager.ChangeImmediate("LevelPage"));
    }
}
