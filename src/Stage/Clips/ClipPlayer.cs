namespace Coppermere.Stage;

/// <summary>
/// Plays the clips of a thing, one at a time. A trigger is the name of a clip: setting it plays that clip from the next
/// frame on. Whenever the thing comes to life, it begins with its first clip.
/// </summary>
public sealed class ClipPlayer(params Clip[] clips) : Trait
{
    private const float NothingYet = -1;

    private Thing?[] _targets = [];
    private Clip? _trigger;
    private float _time;
    private float _called = NothingYet; // the time up to which the clip's calls have been made

    /// <summary>Null when nothing moves any more.</summary>
    public Clip? Playing { get; private set; }

    public float Speed { get; set; } = 1;

    public bool Knows(string name) => FindClip(name) is not null;

    public void SetTrigger(string name) => _trigger = FindClip(name) ?? throw new ArgumentException($"{Thing} has no clip \"{name}\".", nameof(name));

    public void ResetTrigger(string name)
    {
        if (_trigger?.Name == name) _trigger = null;
    }

    /// <summary>Plays at once, from the start.</summary>
    public void Play(string name)
    {
        SetTrigger(name);
        Begin(_trigger!);
    }

    protected override void OnEnabled()
    {
        if (clips.Length > 0) Begin(clips[0]);
    }

    protected override void OnAnimate()
    {
        if (_trigger is { } triggered) Begin(triggered);
        if (Playing is not { } clip) return;
        _time += Clock.Delta * Speed;
        var (from, to) = (_called, Math.Min(_time, clip.Seconds));
        _called = to;
        Show(clip, to);
        clip.CallBetween(from, to);
        if (_time < clip.Seconds || Playing != clip || _trigger is not null) return;
        if (clip.Loops) (_time, _called) = (Math.Min(_time - clip.Seconds, clip.Seconds), NothingYet);
        else if (clip.Follower is { } follower) Play(follower);
        else Playing = null;
    }

    private Clip? FindClip(string name) => Array.Find(clips, clip => clip.Name == name);

    private void Begin(Clip clip)
    {
        _trigger = null;
        Playing = clip;
        (_time, _called) = (0, NothingYet);
        _targets = [.. clip.Tracks.Select(track => track.Path.Length == 0 ? Thing : Thing.Child(track.Path))];
        Show(clip, 0);
    }

    private void Show(Clip clip, float time)
    {
        for (var i = 0; i < _targets.Length; i++)
            if (_targets[i].IsHere()) clip.Tracks[i].Show(_targets[i]!, time);
    }
}
