using SkiaSharp;

namespace VelModule.SpriteRoot;

public sealed class SkiaWebP : IWebPDecoder
{
    public (WebPError Error, int Width, int Height, byte[] Pixels) Decode(byte[] data)
    {
        using var codec = SKCodec.Create(new MemoryStream(data));
        if (codec is null) return (WebPError.InvalidHeader, 0, 0, []);
        var info = InfoFor(codec.Info.Width, codec.Info.Height);
        var result = codec.GetPixels(info, out var pixels);
        return (result == SKCodecResult.Success ? WebPError.Success : WebPError.DecodingError, info.Width, info.Height, pixels);
    }

    /// <summary>Encodes only the picture, without the rest of its texture page.</summary>
    public static byte[] Encode(Picture picture)
    {
        var (page, source) = (picture.Texture, picture.Source);
        var (x, y) = (Round(source.X * page.Width), Round(source.Y * page.Height));
        var (width, height) = (Round(source.Width * page.Width), Round(source.Height * page.Height));
        using var bitmap = new SKBitmap(InfoFor(width, height));
        var pixels = new byte[page.Width * page.Height * 4];
        page.Read(pixels);
        for (var row = 0; row < height; row++) pixels.AsSpan(((y + row) * page.Width + x) * 4, width * 4).CopyTo(bitmap.GetPixelSpan()[(row * width * 4)..]);
        using var data = bitmap.Encode(SKEncodedImageFormat.Webp, quality: 80);
        return data.ToArray();

        static int Round(float pixels) => (int)MathF.Round(pixels);
    }

    private static SKImageInfo InfoFor(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
