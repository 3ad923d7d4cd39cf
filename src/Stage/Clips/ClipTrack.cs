using System.Numerics;

namespace Coppermere.Stage;

/// <summary>One value of one thing over the time of a clip.</summary>
internal sealed class ClipTrack(string path, Moved moved, (float Time, float Value)[] keys)
{
    public string Path => path;

    public void Show(Thing thing, float time) => Write(thing, At(time));

    private float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            if (moved == Moved.Active) return time == keys[i].Time ? keys[i].Value : keys[i - 1].Value;
            var share = (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time);
            return float.Lerp(keys[i - 1].Value, keys[i].Value, Ease.InOutSine.At(share));
        }
        return keys[^1].Value;
    }

    private void Write(Thing thing, float value)
    {
        switch (moved)
        {
            case Moved.X: thing.Position = thing.Position with { X = value }; break;
            case Moved.Y: thing.Position = thing.Position with { Y = value }; break;
            case Moved.Scale: thing.Scale = new Vector2(value); break;
            case Moved.ScaleX: thing.Scale = thing.Scale with { X = value }; break;
            case Moved.ScaleY: thing.Scale = thing.Scale with { Y = value }; break;
            case Moved.Angle: thing.Angle = value; break;
            case Moved.Active: thing.Active = value >= 0.5f; break;
            case Moved.Alpha when thing.Has<Opacity>(out var opacity): opacity.Value = value; break;
            case Moved.Alpha when thing.Has<Drawable>(out var drawable): drawable.Tint = drawable.Tint.WithAlpha(value); break;
        }
    }
}
