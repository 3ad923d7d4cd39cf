using Tarnwick;
using VelModule.CommonLog;

namespace Custom;

/// <summary>Opens the first page after the game has started.</summary>
internal sealed class FirstPage : Trait
{
    /// <summary>New players start in level 1, everybody else on the map.</summary>
    protected override void OnStarted()
    {
        LogHelper.SendLoadingTime();
        if (PlatformContext.Instance.IsFirstRun && PlayerInfo.HighestClearedLevelIndex == 0)
        {
            Navigation.OpenLevel(1);
            return;
        }
        SwitchSceneManager.Instance.SwitchScene("", Navigation.Map, () =>
        {
            PageManager.ChangeImmediate("LevelPage");
            BootTimeLogger.OnDidEnter();
        });
    }
}
