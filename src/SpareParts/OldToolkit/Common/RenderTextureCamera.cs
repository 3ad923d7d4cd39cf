namespace Coppermere.OldToolkit;

/// <summary>Takes pictures of all that is seen, to be shown themselves.</summary>
public sealed class RenderTextureCamera : Trait
{
    /// <summary>As large as the window.</summary>
    public bool UseFullScreen { get; init; }

    /// <summary>In pixels.</summary>
    public int Width { get; set; } = 256;

    /// <inheritdoc cref="Width"/>
    public int Height { get; set; } = 256;

    /// <summary>The picture will be drawn much smaller than it is.</summary>
    public bool UseMipMap { get; init; }

    public Texture BuildTexture2D()
    {
        var texture = new Texture(Width, Height) { Shrinks = UseMipMap };
        BuildTexture2D(texture);
        return texture;
    }

    /// <param name="texture2d">Takes the place of what it shows. Its size counts.</param>
    public void BuildTexture2D(Texture texture2d)
    {
        var capture = World.The<PlayerScreen>().Capture;
        if (capture is null) Debugger.Warning("Nobody can take pictures here.");
        capture?.Invoke(texture2d.Width, texture2d.Height).CopyTo(texture2d.Pixels);
        texture2d.Changed(0, texture2d.Height);
    }

    protected override void OnCreated()
    {
        var screen = World.The<PlayerScreen>();
        if (UseFullScreen) (Width, Height) = (screen.PixelWidth, screen.PixelHeight);
    }
}
