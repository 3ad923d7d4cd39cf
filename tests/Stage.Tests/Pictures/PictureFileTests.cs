using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class PictureFileTests
{
    [Test]
    public void A_picture_is_read_with_premultiplied_alpha()
    {
        var picture = PictureFile.Read("mask", TwoPixels.Png)!;
        Assert.That(picture.Size, Is.EqualTo(new Vector2(2, 1)));
        Assert.That(picture.Texture.Pixels.ToArray(), Is.EqualTo(new byte[] { 255, 255, 255, 255, 128, 50, 0, 128 }));
    }

    [TestCase(0)]
    [TestCase(20)]
    [TestCase(50)]
    public void Incomplete_files_are_rejected_and_logged(int length)
    {
        using var log = new ErrorLog();
        Assert.That(PictureFile.Read("mask", TwoPixels.Png[..length]), Is.Null);
        Assert.That(log.Errors, Has.Count.EqualTo(1));
    }
}
