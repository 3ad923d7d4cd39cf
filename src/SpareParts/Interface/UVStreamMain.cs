namespace Custom;

/// <summary>A picture that streams over an image without end: where one has passed, the next follows.</summary>
/// <param name="textureName">The picture.</param>
/// <param name="height">Of the picture, in heights of the image.</param>
public sealed class UVStreamMain(string textureName, float height) : Inlay(textureName, height, glows: false)
{
    /// <summary>In pictures a second, to the right. At 0 the picture stands.</summary>
    public float XSpeed { get; init; } = 0.5f;

    /// <summary>In pictures a second, upwards.</summary>
    public float YSpeed { get; init; }

    protected override Motion Pass(Vector2 imageSize)
    {
        if (XSpeed == 0) return new Sequence();
        var first = Inside.Find<Sprite>()!;
        var way = first.Picture!.Size / Picture.PerWorldUnit * new Vector2(XSpeed, YSpeed) / Math.Abs(XSpeed);
        if (Inside.Children.Count == 0) Inside.Add(new Thing("Next", new Sprite(first.Picture) { Cut = first.Cut }) { Position = -way });
        return Inside.SlideTo(way * Inside.Scale, 1 / Math.Abs(XSpeed)).From(Vector2.Zero).With(Ease.Linear);
    }
}
