using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>The graphics card's copies of textures: made when first drawn, renewed when their pixels have changed.</summary>
internal sealed class CardTextures(GraphicsDevice device)
{
    public Texture2D Get(Texture texture)
    {
        if (texture.OnCard is Copy copy && copy.Texture.GraphicsDevice == device)
        {
            if (copy.Version == texture.Version) return copy.Texture;
            if (texture.Shrinks) Send(texture, copy.Texture);
            else SendChanges(texture, copy.Texture);
        }
        else
        {
            copy = new(new(device, texture.Width, texture.Height, texture.Shrinks, SurfaceFormat.Color));
            texture.OnCard = copy;
            Send(texture, copy.Texture);
        }
        copy.Version = texture.Version;
        return copy.Texture;
    }

    private static void SendChanges(Texture texture, Texture2D to)
    {
        var (first, end) = texture.TakeChangedRows();
        var pixels = texture.Pixels[(first * texture.Width * 4)..(end * texture.Width * 4)].ToArray();
        to.SetData(0, new Rectangle(0, first, texture.Width, end - first), pixels, 0, pixels.Length);
    }

    private static void Send(Texture texture, Texture2D to)
    {
        texture.TakeChangedRows();
        var pixels = texture.Pixels.ToArray();
        to.SetData(pixels);
        if (!texture.Shrinks) return;
        var (width, height) = (texture.Width, texture.Height);
        for (var level = 1; level < to.LevelCount; level++)
        {
            (width, height) = Halve(pixels, width, height);
            to.SetData(level, null, pixels, 0, width * height * 4);
        }
        texture.Forget();
    }

    // Each pixel of the smaller copy is the mean of four. It is written over the larger one, which is read ahead of it.
    private static (int Width, int Height) Halve(byte[] pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var (right, below) = (width > 1 ? 4 : 0, height > 1 ? width * 4 : 0);
        var to = 0;
        for (var y = 0; y < halfHeight; y++)
        {
            var from = y * 2 * below;
            for (var x = 0; x < halfWidth; x++, from += 2 * right)
            {
                for (var channel = 0; channel < 4; channel++)
                {
                    var i = from + channel;
                    pixels[to++] = (byte)((pixels[i] + pixels[i + right] + pixels[i + below] + pixels[i + below + right] + 2) >> 2);
                }
            }
        }
        return (halfWidth, halfHeight);
    }

    private sealed class Copy(Texture2D texture)
    {
        public Texture2D Texture => texture;
        public int Version { get; set; }
    }
}
