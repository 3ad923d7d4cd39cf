using StbImageSharp;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>Reads pictures in common formats such as PNG, which aren't part of an atlas.</summary>
public static class PictureFile
{
    /// <returns>Null if the file is damaged or not a picture.</returns>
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
        catch (Exception error) // damaged files cause many kinds of exceptions
        {
            Debugger.Error($"Cannot read picture {name}: {error.GetType().Name}");
            return null;
        }
    }
}
