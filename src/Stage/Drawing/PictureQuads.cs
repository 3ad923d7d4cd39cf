using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Splits a picture into the quads that fill an area.</summary>
internal static class PictureQuads
{
    // Smallest stretchable middle, as a share of the picture's width or height. If there is less, as in pills and ribbons, the borders
    // are scaled together with the picture instead of keeping their width.
    private const float MinMiddle = 0.1f;

    /// <summary>Stretches the whole picture to the area.</summary>
    /// <param name="toWorld">Transforms from the thing's own coordinates to the world's.</param>
    /// <param name="visible">Part of the area in which the picture is drawn, for example the filled part of a gauge.</param>
    /// <param name="color">Packed, see <see cref="Color.Pack"/>.</param>
    public static void DrawWhole(
        this Painter painter, Picture picture, in Matrix3x2 toWorld, in Rect area, in Rect visible, uint color) =>
        DrawPart(painter, picture, toWorld, new(0, 0, picture.Size.X, picture.Size.Y), area, visible, color);

    /// <summary>Stretches the middle and keeps the width of the borders.</summary>
    /// <inheritdoc cref="DrawWhole"/>
    public static void DrawSliced(
        this Painter painter, Picture picture, in Matrix3x2 toWorld, in Rect area, in Rect visible, uint color)
    {
        var (border, size) = (picture.Border, picture.Size);
        var zoom = HasMiddle(border.Bottom + border.Top, size.Y)
            ? HasMiddle(border.Left + border.Right, size.X) ? 1 : area.Width / size.X
            : area.Height / size.Y;
        var zoomX = Math.Min(zoom, area.Width / Math.Max(1, border.Left + border.Right));
        var zoomY = Math.Min(zoom, area.Height / Math.Max(1, border.Bottom + border.Top));
        ReadOnlySpan<float> fromX = [0, border.Left, size.X - border.Right, size.X];
        ReadOnlySpan<float> fromY = [0, border.Bottom, size.Y - border.Top, size.Y];
        ReadOnlySpan<float> toX = [area.X, area.X + border.Left * zoomX, area.Right - border.Right * zoomX, area.Right];
        ReadOnlySpan<float> toY = [area.Y, area.Y + border.Bottom * zoomY, area.Top - border.Top * zoomY, area.Top];
        // Part of the middle that is left out if the area is narrower than the picture. Squeezing the middle would blur its edges.
        var cropped = Math.Max(0, fromX[2] - fromX[1] - (toX[2] - toX[1]) / zoomX);
        for (var y = 0; y < 3; y++)
        {
            for (var x = 0; x < 3; x++)
            {
                var crop = x == 1 ? cropped : 0;
                var from = new Rect(fromX[x] + crop / 2, fromY[y], fromX[x + 1] - fromX[x] - crop, fromY[y + 1] - fromY[y]);
                var to = new Rect(toX[x], toY[y], toX[x + 1] - toX[x], toY[y + 1] - toY[y]);
                DrawPart(painter, picture, toWorld, from, to, visible, color);
            }
        }
    }

    /// <summary>Repeats the picture at its natural size, starting at the lower left.</summary>
    /// <inheritdoc cref="DrawWhole"/>
    public static void DrawTiled(
        this Painter painter, Picture picture, in Matrix3x2 toWorld, in Rect area, in Rect visible, uint color)
    {
        for (var y = area.Y; y < area.Top; y += picture.Size.Y)
        {
            for (var x = area.X; x < area.Right; x += picture.Size.X)
            {
                var size = Vector2.Min(picture.Size, new(area.Right - x, area.Top - y));
                DrawPart(painter, picture, toWorld, new(0, 0, size.X, size.Y), new(x, y, size.X, size.Y), visible, color);
            }
        }
    }

    private static bool HasMiddle(float borders, float length) => borders > 0 && borders <= length * (1 - MinMiddle);

    // Draws the part of the picture that is inside "visible". The transparent border isn't stored, so it is skipped.
    private static void DrawPart(
        Painter painter, Picture picture, in Matrix3x2 toWorld, in Rect from, in Rect to, in Rect visible, uint color)
    {
        if (from.Width <= 0 || from.Height <= 0) return;
        var zoom = to.Size / from.Size;
        var inset = picture.Inset;
        var left = Math.Max(Math.Max(to.X, visible.X), to.X + (inset.X - from.X) * zoom.X);
        var right = Math.Min(Math.Min(to.Right, visible.Right), to.X + (inset.Right - from.X) * zoom.X);
        var bottom = Math.Max(Math.Max(to.Y, visible.Y), to.Y + (inset.Y - from.Y) * zoom.Y);
        var top = Math.Min(Math.Min(to.Top, visible.Top), to.Y + (inset.Top - from.Y) * zoom.Y);
        if (left >= right || bottom >= top) return;

        var perUnit = picture.Source.Size / inset.Size;
        var source = new Rect(
            picture.Source.X + (from.X + (left - to.X) / zoom.X - inset.X) * perUnit.X,
            picture.Source.Y + (inset.Top - from.Y - (top - to.Y) / zoom.Y) * perUnit.Y,
            (right - left) / zoom.X * perUnit.X,
            (top - bottom) / zoom.Y * perUnit.Y);
        painter.Quad(picture.Texture, toWorld, new(left, bottom, right - left, top - bottom), source, color);
    }
}
