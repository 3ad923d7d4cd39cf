namespace Dovudaz;

/// <summary>Step that moves the moles that have hidden during the turn to other shaded tiles. Moles without a free tile count as caught.</summary>
public class CheckMovingMoleStep : AfterMatchStep
{
    private List<Tile> _hidingMoleTiles = [];

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused || _hidingMoleTiles.Count == 0) return StepResult.FINISHED;

        var hiding = _hidingMoleTiles;
        _hidingMoleTiles = []; // moles that hide from now on belong to the next turn
        List<Tile> places = [.. controller.PlayingTiles.FindAll(CanPlaceMovingMolePiece).Shuffle(controller.Random).Take(hiding.Count)];
        List<Task> shown = [];
        foreach (var tile in places)
        {
            var mole = new MovingMolePiece();
            tile.SetEntity(mole, ignoreDestroyMission: true, ignoreEffect: true);
            if (controller.View is { } view) shown.Add(view.OnMakeEntity(tile, mole, MakeEntityReason.NONE));
        }

        await Task.WhenAll(shown);
        await Task.WhenAll(hiding.Take(hiding.Count - places.Count).Select(tile => controller.SendDestroyEntity(tile,
            new MovingMolePiece { IsCaught = true }, ignoreMission: false, ignoreEffect: true, HitType.NONE)));
        return StepResult.FINISHED;
    }

    public override void OnDestroyEntity(Tile tile, Entity entity)
    {
        if (entity is MovingMolePiece { IsCaught: false }) _hidingMoleTiles.Add(tile);
    }

    public override AfterMatchStep CloneFor(IPlayGameController copy)
    {
        var clone = (CheckMovingMoleStep)base.CloneFor(copy);
        clone._hidingMoleTiles = _hidingMoleTiles.ConvertAll(tile => copy.Tiles[tile.Index]);
        return clone;
    }

    protected virtual bool CanPlaceMovingMolePiece(Tile tile)
    {
        if (!tile.HasEntity(EntityIndex.NORMAL_SHADE) || !tile.HasEntity(EntityIndex.NORMAL_PIECE)) return false;
        foreach (var entity in tile.Entities)
        {
            if (entity.Layer > Layer.PIECE) return false;
        }

        return true;
    }
}
