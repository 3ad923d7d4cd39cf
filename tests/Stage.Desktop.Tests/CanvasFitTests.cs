using System.Numerics;

namespace Coppermere.Stage.Desktop.Tests;

public sealed class CanvasFitTests
{
    [TestCase(720, 1280, 0, 0)]
    [TestCase(360, 640, 0, 0)]
    [TestCase(1920, 1080, 656, 0)] // a wide screen shows more at the sides of the canvas
    [TestCase(720, 2000, 0, 360)] // a tall screen shows more above and below the canvas
    public void The_whole_canvas_is_visible_and_pixels_map_to_it(int width, int height, int left, int top)
    {
        var fit = new CanvasFit(width, height);
        var corner = fit.ToWorld(left, top);
        Assert.That(corner.X, Is.EqualTo(-3.6f).Within(0.01f));
        Assert.That(corner.Y, Is.EqualTo(6.4f).Within(0.01f));
        Assert.That(fit.ToWorld(width / 2, height / 2), Is.EqualTo(Vector2.Zero));
        Assert.That(fit.ToWorld(width, 0), Is.EqualTo(fit.VisibleSize / 2));
    }

    [Test]
    public void Portrait_windows_show_exactly_the_width_of_the_canvas()
    {
        for (var width = 200; width < 2000; width++)
            Assert.That(new CanvasFit(width, (width * 16 + 8) / 9).VisibleSize.X, Is.EqualTo(Canvas.Width / Picture.PerWorldUnit), $"{width} pixels");
    }
}
