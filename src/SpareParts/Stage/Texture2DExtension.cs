using Coppermere.Stage;

namespace VelModule.Utility;

public static class Texture2DExtension
{
    private const int Channels = 4;

    /// <summary>Returns a copy without the transparent margins. If the whole texture is transparent, one pixel is left.</summary>
    public static Texture Trim(this Texture texture)
    {
        var (left, right, top, bottom) = (texture.Width, 0, texture.Height, 0);
        var pixels = texture.Pixels;
        for (var y = 0; y < texture.Height; y++)
        {
            for (var x = 0; x < texture.Width; x++)
            {
                if (pixels[(y * texture.Width + x) * Channels + Channels - 1] == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x);
                top = Math.Min(top, y);
                bottom = Math.Max(bottom, y);
            }
        }

        if (left > right) (left, top) = (0, 0);
        var trimmed = new Texture(right - left + 1, bottom - top + 1);
        for (var y = 0; y < trimmed.Height; y++)
            pixels.Slice(((top + y) * texture.Width + left) * Channels, trimmed.Width * Channels).CopyTo(trimmed.Pixels[(y * trimmed.Width * Channels)..]);
        return trimmed;
    }
}
