namespace Custom;

/// <summary>View of a creator, an entity that makes new pieces. It is invisible in play.</summary>
public sealed class HiddenCreatorView : CustomEntityView
{
    protected override bool Shows(int part) => DrawMode != DrawMode.GAME;
}
