namespace Coppermere.OldToolkit;

/// <summary>Captures the screen in a texture.</summary>
public sealed class RenderTextureCamera : Trait
{
    /// <summary>Sets <see cref="Width"/> and <see cref="Height"/> to the size of the window when this trait is created.</summary>
    public bool UseFullScreen { get; init; }

    /// <summary>Width of the texture in pixels.</summary>
    public int Width { get; set; } = 256;

    /// <summary>Height of the texture in pixels.</summary>
    public int Height { get; set; } = 256;

    /// <summary>Set this if the texture is drawn much smaller than its size.</summary>
    public bool UseMipMap { get; init; }

    public Texture BuildTexture2D()
    {
        var texture = new Texture(Width, Height) { NeedsMipmaps = UseMipMap };
        BuildTexture2D(texture);
        return texture;
    }

    /// <param name="texture2d">Receives the capture, scaled to the size of the texture.</param>
    public void BuildTexture2D(Texture texture2d)
    {
        var capture = World.GetSingleton<PlayerScreen>().Capture;
        if (capture is null) Debugger.Warning("Cannot capture the screen without a graphics card.");
        capture?.Invoke(texture2d.Width, texture2d.Height).CopyTo(texture2d.Pixels);
        texture2d.Changed(0, texture2d.Height);
    }

    protected override void OnCreated()
    {
        var screen = World.GetSingleton<PlayerScreen>();
        if (UseFullScreen) (Width, Height) = (screen.PixelWidth, screen.PixelHeight);
    }
}
