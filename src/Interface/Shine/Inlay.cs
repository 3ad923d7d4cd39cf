namespace Custom;

/// <summary>Moving picture that is visible only inside the image of its <see cref="Thing"/>. The movement repeats.</summary>
/// <param name="height">Height of the picture, relative to the image.</param>
/// <param name="glows">Adds light instead of covering the image.</param>
public abstract class Inlay(string picture, float height, bool glows) : Trait
{
    private const float Within = 0.97f; // share of the image's size in which the moving picture is visible, so that it doesn't cover the outline

    private readonly Sprite _picture = new() { Glows = glows };
    private Motion? _passing;

    /// <summary>Pause between two movements, in seconds.</summary>
    public float DelayTime { get; init; } = 1;

    protected Thing Inside { get; } = new("Inlay");

    /// <summary>Creates the motion that moves the picture over the image once. It is repeated.</summary>
    protected abstract Motion Pass(Vector2 imageSize);

    protected override void OnCreated()
    {
        if (Thing.Find<Image>()?.Picture is not { } shape || Thing.Box is not { } box) throw new InvalidOperationException($"{this} needs an image.");
        var mask = new Mask(shape) { Place = Rect.Around(box.Rect.Center, box.Size * Within) };
        Thing.Add(mask);
        (_picture.Picture, _picture.Clipping) = (World.Pictures[picture], new(mask));
        Inside.Add(_picture);
        Inside.Scale = new(Picture.PerWorldUnit * height * box.Size.Y / _picture.Picture.Size.Y);
        Thing.Add(Inside);
        Inside.Index = 0; // draws the moving picture behind all other children of the image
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
