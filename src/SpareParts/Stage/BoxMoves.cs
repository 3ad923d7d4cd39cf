namespace Coppermere.Stage;

public static class BoxMoves
{
    /// <summary>Moves a box relative to its anchors, even if these move at the same time.</summary>
    public static Change<Box, Vector2> SlideTo(this Box box, Vector2 offset, float seconds) =>
        new(box, seconds, box => box.Offset, (box, from, share) => box.Offset = Vector2.Lerp(from, offset, share));

    public static Change<Box, Vector2> SizeTo(this Box box, Vector2 size, float seconds) =>
        new(box, seconds, box => box.Size, (box, from, share) => box.Size = Vector2.Lerp(from, size, share));

    public static Change<Image, float> FillTo(this Image image, float filled, float seconds) =>
        new(image, seconds, image => image.Filled, (image, from, share) => image.Filled = float.Lerp(from, filled, share));
}
