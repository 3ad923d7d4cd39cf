using Tarnwick;
using VelModule.HotKeyView;

namespace VelModule.Probeboard;

/// <summary>
/// Opens and closes the tester panel. Does nothing for normal players: the panel and the gesture that opens it exist only for testers
/// (see <see cref="Define.IsTesting"/>).
/// </summary>
public sealed class ProbeboardManager
{
    private RightClickGestureDetector? _detector;
    private ProbeboardObject? _panel;
    private bool _isGestureActive = true;

    public static ProbeboardManager Instance => Singleton<ProbeboardManager>.Instance;

    public bool IsActive => _panel is { IsDestroyed: false };

    /// <summary>Opens the level editor at the given level. Null if there is no editor.</summary>
    public Action<int>? OpenEditor { get; set; }

    /// <summary>Folder for the CSV tables that testers create. It has a subfolder for each document.</summary>
    public string TablesFolder { get; set; } = "";

    /// <summary>Index of the tab that was open last.</summary>
    public int Tab { get; set; } = 1;

    /// <summary>Called when the program starts. Makes the panel available whenever the player is a tester.</summary>
    public void CreateProbeboardManager()
    {
        ApplyUserLevel();
        Profile.OnCompleteSetUserLv += ApplyUserLevel;
    }

    public void OpenProbeboard()
    {
        if (IsActive || !Define.IsTesting) return;
        FailCountForDisplayManager.Instance.RemoveCache(); // the table with the expected losses may have changed since the last time
        _panel = new();
        World.Current.Scenes.Persistent.Root.Add(_panel);
    }

    public void CloseProbeboard()
    {
        if (IsActive) _panel!.Thing.DestroyNow();
        _panel = null;
    }

    /// <summary>Switches the gesture off where the right mouse button has another function.</summary>
    public void ActivateGestureDetector(bool activate)
    {
        _isGestureActive = activate;
        if (_detector is not null) _detector.Enabled = activate;
    }

    private void ApplyUserLevel()
    {
        if (Profile.IsEchoInput) CheatManager.LogTouches(true); // the server can turn on the log of touches for one player, even if they aren't a tester
        if (Define.IsTesting && _detector is null)
        {
            _detector = new(OpenProbeboard) { Enabled = _isGestureActive };
            World.Current.Scenes.Persistent.Root.Add(new Thing("TesterGesture", _detector) { new LevelStats() });
            HotKeyHelper.Initialize();
            HotKeyHelper.AddKeyBindings(ScreenShotManager.Instance);
            _ = PlayRecordManager.Instance; // creates the instance, which counts the tester's attempts at levels from now on
        }
        else if (!Define.IsTesting && _detector is not null)
        {
            CloseProbeboard();
            HotKeyHelper.Close();
            HotKeyHelper.RemoveKeyBindings(ScreenShotManager.Instance);
            _detector.Thing.Destroy();
            _detector = null;
        }
    }
}
