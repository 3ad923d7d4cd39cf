namespace Coppermere.Stage;

/// <summary>Animates one value of one child during a clip.</summary>
internal abstract class ClipTrack(string path)
{
    public string Path => path;

    public abstract void Show(Thing thing, float time);

    public abstract bool MovesSameAs(ClipTrack other);

    /// <summary>Returns an action that later restores the current value.</summary>
    public abstract Action CaptureState(Thing thing);
}

internal sealed class ClipTrack<T>(string path, Moved<T> moved, Ease ease, (float Time, T Value)[] keys) : ClipTrack(path)
{
    public override void Show(Thing thing, float time) => moved.Write(thing, At(time));

    public override bool MovesSameAs(ClipTrack other) => other is ClipTrack<T> same && same.Path == Path && same.Moves(moved);

    public override Action CaptureState(Thing thing)
    {
        var value = moved.Read(thing);
        return () => moved.Write(thing, value);
    }

    private bool Moves(Moved<T> other) => moved == other;

    private T At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            var (from, to) = (keys[i - 1], keys[i]);
            return moved.Between(from.Value, to.Value, ease.At((time - from.Time) / (to.Time - from.Time)));
        }
        return keys[^1].Value;
    }
}
