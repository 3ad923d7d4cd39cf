namespace Dovudaz.View;

/// <summary>
/// Keeps the pieces of a column together while they fall. Follows the paths of falling pieces upwards and visits each tile
/// only once, because the paths can form a loop.
/// </summary>
public sealed class FallingColumns(PlayGameView view)
{
    private int[] _lastPasses = []; // for each tile, the number of the last pass that has visited it
    private int _pass;

    /// <summary>Gives all falling pieces of a column the speed of the lowest one.</summary>
    public void EqualizeSpeeds()
    {
        var tiles = view.Controller.Tiles;
        if (_lastPasses.Length < tiles.Count) _lastPasses = new int[tiles.Count];
        _pass++;
        foreach (var tile in tiles)
            if (tile.GravityDirectionTiles.Count == 0) EqualizeFrom(tile, null);
    }

    /// <summary>Tells the pieces above a landing piece how far it has fallen, so that they bounce as far.</summary>
    public void SendMoveDistance(TileView from, int distance)
    {
        _pass++;
        SendUp(from.Tile, distance, 0);
    }

    /// <summary>Returns the offset at which a piece that enters the board must start, so that it follows the previous piece without a gap.</summary>
    /// <param name="entered">Tile that the piece enters.</param>
    /// <param name="offset">Offset from there to the tile from which the piece comes.</param>
    public Vector2 GetStartOffset(TileView entered, Vector2 offset)
    {
        foreach (var next in entered.Tile.GravityDirectionTiles)
        {
            if (view.GetTileView(next) is not { } ahead) continue;
            foreach (var leader in ahead.EntityViews)
            {
                if (leader.Walk is not { State: MovingState.MOVING, Reason: MovingReason.MOVE }) continue;
                var lead = leader.Thing.Position - (entered.Thing.Position - ahead.Thing.Position);
                if (lead.Length() < offset.Length() / 4 && Vector2.Dot(lead, offset) <= 0) return lead;
            }
        }

        return Vector2.Zero;
    }

    private void EqualizeFrom(Tile tile, float? speed)
    {
        if (!TryVisit(tile) || view.GetTileView(tile) is not { } tileView) return;
        for (var i = 0; i < tileView.EntityViews.Count; i++)
        {
            var walk = tileView.EntityViews[i].Walk;
            if (!walk.IsMoving || walk.Reason != MovingReason.MOVE) continue;
            if (speed is { } common) walk.Speed = common;
            else speed = walk.Speed;
        }

        foreach (var above in tile.RiseDirectionTiles) EqualizeFrom(above, speed);
    }

    private void SendUp(Tile tile, int distance, int height)
    {
        if (!TryVisit(tile) || view.GetTileView(tile) is not { } tileView) return;
        for (var i = 0; i < tileView.EntityViews.Count; i++) tileView.EntityViews[i].SendMoveDistance(distance, height);
        foreach (var above in tile.RiseDirectionTiles) SendUp(above, distance, height + 1);
    }

    private bool TryVisit(Tile tile)
    {
        if (_lastPasses[tile.Index] == _pass) return false;
        _lastPasses[tile.Index] = _pass;
        return true;
    }
}
