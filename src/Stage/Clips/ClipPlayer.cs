using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>
/// Plays the clips (animations) of a thing, one at a time, starting with the first clip whenever the thing is enabled. A trigger is the
/// name of a clip that starts in the next frame. Values that the current clip doesn't animate return to their state before
/// any clip.
/// </summary>
public sealed class ClipPlayer(params Clip[] clips) : Trait
{
    private const float NothingYet = -1;

    private readonly Dictionary<string, Thing> _children = [];
    private readonly List<(ClipTrack Track, Action Restore)> _originals = [];
    private Clip? _trigger;
    private float _time;
    private float _calledUpTo = NothingYet; // clip time in seconds up to which the clip's callbacks have been called

    public Clip? Playing { get; private set; }

    public float Speed { get; set; } = 1;

    /// <summary>Starts the clip in the next frame. Ignored if that clip follows the current one anyway.</summary>
    public void SetTrigger(string name)
    {
        var clip = Find(name);
        if ((_trigger ?? Playing)?.NextClip != name) _trigger = clip;
    }

    public void ResetTrigger(string name)
    {
        if (_trigger?.Name == name) _trigger = null;
    }

    /// <summary>Starts the clip at once, from its beginning.</summary>
    public void Play(string name) => Begin(Find(name));

    protected override void OnCreated()
    {
        foreach (var track in clips.SelectMany(clip => clip.Tracks))
        {
            if (_originals.Exists(original => original.Track.MovesSameAs(track))) continue;
            if ((track.Path.Length == 0 ? Thing : Thing.Child(track.Path)) is { } child)
            {
                _children[track.Path] = child;
                _originals.Add((track, track.CaptureState(child)));
            }
            else
            {
                Debugger.Error($"{this} has no child \"{track.Path}\" to animate.");
            }
        }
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
        var (from, to) = (_calledUpTo, Math.Min(_time, clip.Seconds));
        _calledUpTo = to;
        Show(clip, to);
        clip.CallBetween(from, to, Thing);
        if (_time < clip.Seconds || Playing != clip || _trigger is not null) return;
        if (clip.Loops) (_time, _calledUpTo) = (Math.Min(_time - clip.Seconds, clip.Seconds), NothingYet);
        else if (clip.NextClip is { } next) Play(next);
        else Playing = null;
    }

    private Clip Find(string name) =>
        Array.Find(clips, clip => clip.Name == name) ?? throw new ArgumentException($"{this} has no clip \"{name}\".", nameof(name));

    private void Begin(Clip clip)
    {
        _trigger = null;
        Playing = clip;
        (_time, _calledUpTo) = (0, NothingYet);
        foreach (var (track, restore) in _originals)
            if (_children[track.Path].Exists() && !clip.Tracks.Any(track.MovesSameAs)) restore();
        Show(clip, 0);
    }

    private void Show(Clip clip, float time)
    {
        for (var i = 0; i < clip.Tracks.Count; i++)
            if (_children.TryGetValue(clip.Tracks[i].Path, out var child) && child.Exists()) clip.Tracks[i].Show(child, time);
    }
}
