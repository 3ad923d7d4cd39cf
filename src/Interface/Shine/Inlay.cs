namespace Custom;

/// <summary>
/// A picture that is seen only on the image of its thing, however it moves and turns there. It passes again and again.
/// </summary>
/// <param name="picture">Its name.</param>
/// <param name="height">The height of the picture, in heights of the image.</param>
/// <param name="glows">It adds light instead of covering.</param>
public abstract class Inlay(string picture, float height, bool glows) : Trait
{
    private const float Within = 0.97f; // the share of an image that lies inside its outline

    private readonly Sprite _picture = new() { Glows = glows };
    private Motion? _passing;

    /// <summary>Seconds between two passes.</summary>
    public float DelayTime { get; init; } = 1;

    protected Thing Inside { get; } = new("Inlay");

    /// <summary>What the picture does each time.</summary>
    protected abstract Motion Pass(Vector2 imageSize);

    protected override void OnCreated()
    {
        if (Thing.Find<Image>()?.Picture is not { } shape || Thing.Box is not { } box) throw new InvalidOperationException($"{this} needs an image.");
        var mask = new Mask(shape) { Place = Rect.Around(box.Rect.Center, box.Size * Within) };
        Thing.Add(mask);
        (_picture.Picture, _picture.Cut) = (World.Pictures[picture], new(mask));
        Inside.Add(_picture);
        Inside.Scale = new(Picture.PerWorldUnit * height * box.Size.Y / _picture.Picture.Size.Y);
        Thing.Add(Inside);
        Inside.Index = 0; // under what else lies on the image
    }

    protected override void OnEnabled()
    {
        Inside.Active = true;
        _passing = new Sequence().Add(Pass(Thing.Box!.Size)).Pause(DelayTime).Repeat(-1);
    }

    protected override void OnDisabled()
    {
        _passing?.Stop();
        Inside.Active = false;
    }
}
