namespace Custom;

/// <summary>Moves a picture across an image again and again, with a pause of <see cref="Inlay.DelayTime"/> in between.</summary>
/// <param name="textureName">Name of the picture.</param>
/// <param name="height">Height of the picture, relative to the image.</param>
public sealed class UVStreamMain(string textureName, float height) : Inlay(textureName, height, glows: false)
{
    /// <summary>Pictures per second to the right. At 0, the picture doesn't move at all, not even vertically.</summary>
    public float XSpeed { get; init; } = 0.5f;

    /// <summary>Pictures per second upwards.</summary>
    public float YSpeed { get; init; }

    protected override Motion Pass(Vector2 imageSize)
    {
        if (XSpeed == 0) return new Sequence();
        var first = Inside.Find<Sprite>()!;
        var distance = first.Picture!.Size / Picture.PerWorldUnit * new Vector2(XSpeed, YSpeed) / Math.Abs(XSpeed);
        if (Inside.Children.Count == 0) Inside.Add(new Thing("Next", new Sprite(first.Picture) { Clipping = first.Clipping }) { Position = -distance });
        return Inside.SlideTo(distance * Inside.Scale, 1 / Math.Abs(XSpeed)).From(Vector2.Zero).With(Ease.Linear);
    }
}
