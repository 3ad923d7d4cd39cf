using Tarnwick;
using VelModule.CommonLog;

namespace Custom;

/// <summary>Decides where the player begins once the game has started.</summary>
internal sealed class FirstPage : Trait
{
    /// <summary>Who is new here learns to play before he sees the map.</summary>
    protected override void OnStarted()
    {
        LogHelper.SendLoadingTime();
        if (PlatformContext.Instance.IsFirstRun && PlayerInfo.HighestClearedLevelIndex == 0)
        {
            Ways.ToLevel(1);
            return;
        }
        SwitchSceneManager.Instance.SwitchScene("", Ways.Map, () =>
        {
            PageManager.ChangeImmediate("LevelPage");
            BootTimeLogger.OnDidEnter();
        });
    }
}
