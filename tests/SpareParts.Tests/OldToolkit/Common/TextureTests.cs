using TWCommon;

namespace Coppermere.OldToolkit.Tests.Common;

public sealed class TextureTests : StageFixture
{
    [Test]
    public void Textures_are_merged_row_by_row_from_the_upper_left()
    {
        Color[] colors = [Color.White, Color.Black, new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)]; // the grid has no room for the last texture
        var target = new Texture(4, 5);
        TWTool.MergeTexture2D(target, colors.Select(color => TWTool.CreateDummyTexture(2, 2, color)), 2, 2);
        Assert.That(Enumerable.Range(0, 5).Select(row => $"{At(target, 0, row)} {At(target, 3, row)}"), Is.EqualTo(new[]
        {
            "00000000 00000000", "FFFFFFFF FF000000", "FFFFFFFF FF000000", "FFFF0000 FF00FF00", "FFFF0000 FF00FF00",
        }));
    }

    [Test]
    public void Colors_are_converted_to_numbers_and_back()
    {
        var color = TWTool.UIntToColor(0x80FF0010);
        Assert.That((color.R, color.G, MathF.Round(color.B * 255), TWTool.ColorToUInt(color)), Is.EqualTo((1f, 0f, 16f, 0x80FF0010u)));
        var half = TWTool.CreateDummyTexture(1, 1, new(1, 0, 0, 0.5f));
        TWTool.ConvertToNonTransparent(half);
        Assert.That(At(half, 0, 0), Is.EqualTo("FFFF0000"));
    }

    private static string At(Texture texture, int x, int y)
    {
        var pixel = texture.Pixels.Slice((y * texture.Width + x) * 4, 4);
        return Convert.ToHexString([pixel[3], pixel[0], pixel[1], pixel[2]]);
    }
}
