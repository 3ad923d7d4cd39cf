using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit;

/// <summary>Passes the back key on to the top popup or the scene, at most once a second.</summary>
internal sealed class EscapePoll
{
    private const float EscapeTimeInterval = 1; // seconds

    private float _passTime;
    private bool _isOn;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            UIManager.Instance.InputUpdated -= Poll;
            if (value) UIManager.Instance.InputUpdated += Poll;
            _isOn = value;
        }
    }

    private void Poll()
    {
        var (world, director) = (World.Current, Director.Current);
        _passTime += world.Clock.Delta;
        if (director.IsLocked || !world.Input.WasReleased(Key.Escape) || _passTime < EscapeTimeInterval) return;
        _passTime = 0;
        if ((director.Popups.Current ?? director.Scenes.Current) is { } screen) screen.Send("OnEscape");
        else Debugger.Warning("Escape : Does not response any scene or popup.");
    }
}
