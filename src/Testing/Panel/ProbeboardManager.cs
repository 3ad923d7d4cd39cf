using Tarnwick;
using VelModule.HotKeyView;

namespace VelModule.Probeboard;

/// <summary>
/// Opens the tester's panel, and closes it. For players it does nothing: neither the panel nor the hand that calls it exists, until
/// a server of the makers says that somebody is a tester.
/// </summary>
public sealed class ProbeboardManager
{
    private RightClickGestureDetector? _detector;
    private ProbeboardObject? _panel;
    private bool _isCallable = true;

    public static ProbeboardManager Instance => Singleton<ProbeboardManager>.Instance;

    public bool IsActive => _panel is { IsGone: false };

    /// <summary>Leads to the level editor, at that level; null where there is none.</summary>
    public Action<int>? OpenEditor { get; set; }

    /// <summary>Where the tables lie, a folder for each document.</summary>
    public string TablesFolder { get; set; } = "";

    /// <summary>The tab that was open last.</summary>
    public int Tab { get; set; } = 1;

    /// <summary>From now on testers can open it.</summary>
    public void CreateProbeboardManager()
    {
        Follow();
        Profile.OnCompleteSetUserLv += Follow;
    }

    public void OpenProbeboard()
    {
        if (IsActive || !Define.IsTesting) return;
        FailCountForDisplayManager.Instance.RemoveCache(); // the table may have been changed meanwhile
        _panel = new();
        World.Current.Scenes.Lasting.Root.Add(_panel);
    }

    /// <summary>Nothing of it is left.</summary>
    public void CloseProbeboard()
    {
        if (IsActive) _panel!.Thing.DestroyNow();
        _panel = null;
    }

    /// <summary>Where the right mouse button does something else, it doesn't open the panel.</summary>
    public void ActivateGestureDetector(bool activate)
    {
        _isCallable = activate;
        if (_detector is not null) _detector.Enabled = activate;
    }

    private void Follow()
    {
        if (Profile.IsEchoInput) CheatManager.LogTouches(true); // also for players, when the makers want to see where one clicks
        if (Define.IsTesting && _detector is null)
        {
            _detector = new(OpenProbeboard) { Enabled = _isCallable };
            World.Current.Scenes.Lasting.Root.Add(new Thing("TesterHand", _detector) { new LevelLabels() });
            HotKeyHelper.Initialize();
            HotKeyHelper.AddKeyBindings(ScreenShotManager.Instance);
            _ = PlayRecordManager.Instance; // counts tries from the first level on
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
