namespace Custom;

public sealed class Portrait : Part
{
    private const float FaceShare = 0.94f; // size of the face, as a share of the frame's size

    public Portrait(string face, Box place, bool isGolden = false) : base("Portrait", place)
    {
        var size = place.Size * FaceShare;
        Add(new Thing("Face", new Box(size.X, size.Y), new Image(face) { TakesTouches = false }));
        Add(new Thing("Frame", Box.Fill(), new Image(isGolden ? "portrait_frame_gold" : "portrait_frame") { TakesTouches = false }));
    }
}
