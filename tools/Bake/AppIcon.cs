using System.Buffers.Binary;
using SkiaSharp;

namespace Coppermere.Bake;

/// <summary>Writes the application icon in the formats that the game needs: a bitmap for its window, and icon files for Windows and macOS.</summary>
public static class AppIcon
{
    private const int HeaderSize = 40;
    private const int FileHeaderSize = 14;

    private static readonly int[] Sizes = [16, 24, 32, 48, 64, 256];

    // macOS identifies each size by a type code.
    private static readonly (string Name, int Size)[] MacSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    public static void Bake(string drawing, string folder)
    {
        var painting = Painting.FromSvg(drawing);
        var info = new SKImageInfo(painting.Size.Width, painting.Size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(info, painting.Pixels);
        Directory.CreateDirectory(folder);
        WriteBitmap(image, Path.Combine(folder, "icon.bmp"));
        WriteIcon(image, Path.Combine(folder, "icon.ico"));
        WriteMacIcon(image, Path.Combine(folder, "icon.icns"));
    }

    private static void WriteBitmap(SKImage image, string path)
    {
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        image.ReadPixels(pixels.Info, pixels.GetPixels());
        using var file = new BinaryWriter(File.Create(path));
        file.Write("BM"u8);
        file.Write(FileHeaderSize + HeaderSize + pixels.ByteCount);
        file.Write(0);
        file.Write(FileHeaderSize + HeaderSize);
        file.Write(HeaderSize);
        file.Write(image.Width);
        file.Write(-image.Height); // a negative height means that the first row of pixels is the top row
        file.Write((short)1);
        file.Write((short)32);
        file.Write(new byte[HeaderSize - 16]);
        file.Write(pixels.Bytes);
    }

    private static void WriteIcon(SKImage image, string path)
    {
        var pictures = Array.ConvertAll(Sizes, size => Shrink(image, size));
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write((short)1);
        file.Write((short)Sizes.Length);
        var start = 6 + 16 * Sizes.Length;
        for (var i = 0; i < Sizes.Length; i++)
        {
            file.Write((byte)Sizes[i]); // the byte is 0 for 256 pixels
            file.Write((byte)Sizes[i]);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(pictures[i].Length);
            file.Write(start);
            start += pictures[i].Length;
        }
        foreach (var picture in pictures) file.Write(picture);
    }

    private static void WriteMacIcon(SKImage image, string path)
    {
        var pictures = Array.ConvertAll(MacSizes, entry => Chunk(entry.Name, Shrink(image, entry.Size)));
        File.WriteAllBytes(path, Chunk("icns", [.. pictures.SelectMany(picture => picture)]));
    }

    /// <summary>Returns a chunk of an icns file: type, total length, content.</summary>
    private static byte[] Chunk(string name, byte[] content)
    {
        var chunk = new byte[8 + content.Length];
        System.Text.Encoding.ASCII.GetBytes(name).CopyTo(chunk, 0);
        BinaryPrimitives.WriteInt32BigEndian(chunk.AsSpan(4), chunk.Length);
        content.CopyTo(chunk, 8);
        return chunk;
    }

    private static byte[] Shrink(SKImage image, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, SKRect.Create(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var small = surface.Snapshot();
        using var png = small.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
