namespace Custom;

/// <summary>Creator that is invisible in play.</summary>
public sealed class HiddenCreatorView : CustomEntityView
{
    protected override bool Shows(int part) => DrawMode != DrawMode.GAME;
}
