namespace Custom;

/// <summary>What one of the tabs leads to. It is as high as what it shows.</summary>
internal abstract class SocialPage(string name, float height) : Part(name, new Box(Canvas.Width, height))
{
    /// <summary>How far below its top the player finds what concerns him most.</summary>
    public float Interest { get; protected init; }
}
