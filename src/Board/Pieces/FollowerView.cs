using System.Globalization;

namespace Custom;

/// <summary>Toy that follows a road, with the number of steps left to its goal.</summary>
public class FollowerView : CustomEntityView
{
    private static readonly TextStyle Letters = new("steps", Color.White, Color.Parse("#2A3664"));

    private readonly Label _steps = new("", 34, Letters) { Order = 1 };
    private readonly Thing _count;

    public FollowerView() => _count = new("Steps", _steps) { Position = new(20, -24), Scale = new(Picture.PerWorldUnit) };

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        if (_count.Parent is null) Thing.Add(_count);
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
    }

    public override void OnMoveFollower(Tile tile, Tile nextTile) => Count(nextTile);

    protected override void Redraw()
    {
        base.Redraw();
        _steps.Clipping = Clipping;
        Count(DrawMode == DrawMode.GAME ? Tile : null);
    }

    private void Count(Tile? tile) => _steps.Text = tile is not null && StepsFrom(tile) is > 0 and var steps ? steps.ToString(CultureInfo.CurrentCulture) : "";

    private static int StepsFrom(Tile start)
    {
        var (tile, steps) = (start, 0);
        while (!tile.HasEntity(EntityIndex.FOLLOWER_GOAL))
        {
            if (tile.GetEntity<Road>() is not { } road || tile.Controller.GetTile(tile, road.Output) is not { } next) return 0;
            if (++steps > tile.Controller.Tiles.Count) return 0; // the road leads into a loop without a goal, so no number is shown
            tile = next;
        }
        return steps;
    }
}
