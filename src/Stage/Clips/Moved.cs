namespace Coppermere.Stage;

/// <summary>A value of a thing that clips can change.</summary>
/// <param name="read">The value as it is.</param>
/// <param name="write">Sets it.</param>
/// <param name="between">Given two values and the share of the way. Without it the value leaps when its time comes.</param>
public sealed class Moved<T>(Func<Thing, T> read, Action<Thing, T> write, Func<T, T, float, T>? between = null)
{
    internal T Read(Thing thing) => read(thing);

    internal void Write(Thing thing, T value) => write(thing, value);

    internal T Between(T from, T to, float share) => share >= 1 ? to : between is null ? from : between(from, to, share);
}

/// <summary>What clips can change.</summary>
public static class Moved
{
    public static readonly Moved<float> X = Number(thing => thing.Position.X, (thing, x) => thing.Position = thing.Position with { X = x });
    public static readonly Moved<float> Y = Number(thing => thing.Position.Y, (thing, y) => thing.Position = thing.Position with { Y = y });
    public static readonly Moved<float> Scale = Number(thing => thing.Scale.Y, (thing, scale) => thing.Scale = new(scale));
    public static readonly Moved<float> ScaleX = Number(thing => thing.Scale.X, (thing, x) => thing.Scale = thing.Scale with { X = x });
    public static readonly Moved<float> ScaleY = Number(thing => thing.Scale.Y, (thing, y) => thing.Scale = thing.Scale with { Y = y });
    public static readonly Moved<float> Angle = Number(thing => thing.Angle, (thing, angle) => thing.Angle = angle);

    /// <summary>Of all that lies below, if the thing has an <see cref="Opacity"/>; of the one picture or text otherwise.</summary>
    public static readonly Moved<float> Alpha = Number(ReadAlpha, WriteAlpha);

    public static readonly Moved<Color> Tint = new(thing => Seen(thing).Tint, (thing, tint) => Seen(thing).Tint = tint, Color.Lerp);

    /// <summary>Changes the picture, by its name.</summary>
    public static readonly Moved<string> Picture = new(ReadPicture, WritePicture);

    public static readonly Moved<bool> Active = new(thing => thing.Active, (thing, isActive) => thing.Active = isActive);

    private static Moved<float> Number(Func<Thing, float> read, Action<Thing, float> write) => new(read, write, float.Lerp);

    private static Drawable Seen(Thing thing) => thing.Find<Drawable>() ?? throw new InvalidOperationException($"{thing} shows nothing.");

    private static float ReadAlpha(Thing thing) => thing.Find<Opacity>()?.Value ?? Seen(thing).Tint.A;

    private static void WriteAlpha(Thing thing, float alpha)
    {
        if (thing.Has<Opacity>(out var opacity)) opacity.Value = alpha;
        else Seen(thing).Tint = Seen(thing).Tint.WithAlpha(alpha);
    }

    private static string ReadPicture(Thing thing) => (thing.Find<Sprite>()?.Picture ?? thing.Find<Image>()?.Picture)?.Name ?? "";

    private static void WritePicture(Thing thing, string name)
    {
        if (ReadPicture(thing) == name) return;
        var picture = name.Length > 0 ? thing.World.Pictures[name] : null;
        if (thing.Has<Sprite>(out var sprite)) sprite.Picture = picture;
        else if (thing.Has<Image>(out var image)) image.Picture = picture;
    }
}
