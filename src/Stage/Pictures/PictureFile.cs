using StbImageSharp;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>Reads a picture that wasn't baked, as drawing programs save it: a PNG file, say.</summary>
public static class PictureFile
{
    /// <param name="name">What the picture will be called.</param>
    /// <param name="file">All of it.</param>
    /// <returns>Null for what is no picture, or isn't whole.</returns>
    public static Picture? Read(string name, byte[] file)
    {
        try
        {
            var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            var texture = new Texture(image.Width, image.Height);
            for (var i = 0; i < image.Data.Length; i++)
                texture.Pixels[i] = i % 4 == 3 ? image.Data[i] : (byte)(image.Data[i] * image.Data[i | 3] / 255);
            return Picture.Of(name, texture);
        }
        catch (Exception error) // damaged files trouble their readers in many ways
        {
            Debugger.Error($"{name} is no picture, or not whole: {error.GetType().Name}");
            return null;
        }
    }
}
