namespace Coppermere.Stage;

/// <summary>A property of a thing that clips can animate.</summary>
/// <param name="between">Interpolates between two values by a share from 0 to 1. If null, the value jumps at each key.</param>
public sealed class Moved<T>(Func<Thing, T> read, Action<Thing, T> write, Func<T, T, float, T>? between = null)
{
    internal T Read(Thing thing) => read(thing);

    internal void Write(Thing thing, T value) => write(thing, value);

    internal T Between(T from, T to, float share) => share >= 1 ? to : between is null ? from : between(from, to, share);
}

public static class Moved
{
    public static readonly Moved<float> X = Number(thing => thing.Position.X, (thing, x) => thing.Position = thing.Position with { X = x });
    public static readonly Moved<float> Y = Number(thing => thing.Position.Y, (thing, y) => thing.Position = thing.Position with { Y = y });
    public static readonly Moved<float> Scale = Number(thing => thing.Scale.Y, (thing, scale) => thing.Scale = new(scale));
    public static readonly Moved<float> ScaleX = Number(thing => thing.Scale.X, (thing, x) => thing.Scale = thing.Scale with { X = x });
    public static readonly Moved<float> ScaleY = Number(thing => thing.Scale.Y, (thing, y) => thing.Scale = thing.Scale with { Y = y });
    public static readonly Moved<float> Angle = Number(thing => thing.Angle, (thing, angle) => thing.Angle = angle);

    /// <summary>Fades the thing and its children if it has an <see cref="Opacity"/>, otherwise only its own picture or text.</summary>
    public static readonly Moved<float> Alpha = Number(ReadAlpha, WriteAlpha);

    public static readonly Moved<Color> Tint = new(thing => DrawableOf(thing).Tint, (thing, tint) => DrawableOf(thing).Tint = tint, Color.Lerp);

    /// <summary>Changes the picture that the thing shows, by its name.</summary>
    public static readonly Moved<string> Picture = new(ReadPicture, WritePicture);

    public static readonly Moved<bool> Active = new(thing => thing.Active, (thing, isActive) => thing.Active = isActive);

    private static Moved<float> Number(Func<Thing, float> read, Action<Thing, float> write) => new(read, write, float.Lerp);

    private static Drawable DrawableOf(Thing thing) => thing.Find<Drawable>() ?? throw new InvalidOperationException($"{thing} has no picture or text.");

    private static float ReadAlpha(Thing thing) => thing.Find<Opacity>()?.Value ?? DrawableOf(thing).Tint.A;

    private static void WriteAlpha(Thing thing, float alpha)
    {
        if (thing.TryFind<Opacity>(out var opacity)) opacity.Value = alpha;
        else DrawableOf(thing).Tint = DrawableOf(thing).Tint.WithAlpha(alpha);
    }

    private static string ReadPicture(Thing thing) => (thing.Find<Sprite>()?.Picture ?? thing.Find<Image>()?.Picture)?.Name ?? "";

    private static void WritePicture(Thing thing, string name)
    {
        if (ReadPicture(thing) == name) return;
        var picture = name.Length > 0 ? thing.World.Pictures[name] : null;
        if (thing.TryFind<Sprite>(out var sprite)) sprite.Picture = picture;
        else if (thing.TryFind<Image>(out var image)) image.Picture = picture;
    }
}
