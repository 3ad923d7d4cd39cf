using Coppermere.Stage;
using SkiaSharp;

namespace Coppermere.Bake.Tests;

public sealed class PackingTests
{
    [Test]
    public void Drawings_never_overlap_and_keep_their_borders()
    {
        var random = new Random(1);
        var drawings = Enumerable.Range(1, 300).Select(i => Filled(i, random.Next(1, 500), random.Next(1, 500)))
            .Append(Filled(301, 3000, 40)) // this drawing is wider than a normal page
            .ToArray();

        var packing = new Packing(drawings, together: [["1*"]], isAlwaysLoaded: true);

        Assert.That(packing.Pictures.Select(picture => picture.Name), Is.EquivalentTo(drawings.Select(drawing => drawing.Name)));
        foreach (var picture in packing.Pictures) Assert.That(IsUntouched(picture, packing.Pages[picture.Page]), picture.Name);
    }

    // Returns a drawing whose color is its number, so that overlaps can be detected.
    private static Painting Filled(int number, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < pixels.Length; i += 4) BitConverter.TryWriteBytes(pixels.AsSpan(i), number);
        return new(number.ToString(), new(width, height), new SKRectI(0, 0, width, height), pixels, default);
    }

    private static bool IsUntouched(AtlasPicture picture, AtlasPage page)
    {
        const int rim = 2;
        var (left, top, width, height) = picture.Pixels;
        for (var y = (int)top - rim; y < top + height + rim; y++)
        {
            for (var x = (int)left - rim; x < left + width + rim; x++)
                if (BitConverter.ToInt32(page.Pixels, (y * page.Width + x) * 4) != int.Parse(picture.Name)) return false;
        }
        return true;
    }
}
