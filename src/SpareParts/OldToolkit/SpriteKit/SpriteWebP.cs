namespace VelModule.SpriteRoot;

public enum WebPError { Success, InvalidHeader, DecodingError }

public interface IWebPDecoder
{
    /// <returns>Size in pixels, and RGBA bytes, premultiplied by alpha, top row first.</returns>
    (WebPError Error, int Width, int Height, byte[] Pixels) Decode(byte[] data);
}

/// <summary>Lets sprite collections read pages that are stored as WebP images.</summary>
public static class SpriteWebP
{
    private static IWebPDecoder? _decoder;

    /// <summary>Sets the decoder. Call this before creating the first collection.</summary>
    public static void BeforeSceneLoad(IWebPDecoder decoder)
    {
        if (_decoder is null) SpriteCollectionData.CreateTexture2DFromWebP += CreateTexture2DFromWebP;
        _decoder = decoder;
    }

    public static Texture? CreateTexture2DFromWebP(byte[] data, bool mipmaps)
    {
        if (_decoder?.Decode(data) is not (var error, var width, var height, var pixels)) return null;
        if (error == WebPError.Success) return new(width, height, target => pixels.CopyTo(target)) { NeedsMipmaps = mipmaps };
        Debugger.Error($"Webp Load Error : {error}");
        return null;
    }
}
