/*
 * Collects hidden moles and moves them in one go. OnDestroyEntity records the tile of each
 * uncaught mole that is destroyed; Activate then takes that list, places new moles on random free
 * tiles and reports the rest as caught. While time is paused, the list is kept for a later call.
 */
namespace Dovudaz;

/// <summary>Step that moves the moles that have hidden during the turn to other shaded tiles. Moles without a free tile count as caught.</summary>
public class CheckMovingMoleStep : AfterMatchStep
{
    private List<Tile> _hidingMoleTiles = [];

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused || _hidingMoleTiles.Count == 0) return StepResult.FINISHED;

        var oldTiles = _hidingMoleTiles;
        _hidingMoleTiles = []; // moles that hide from now on belong to the next turn
        // With 3 hidden moles and 2 free tiles, both tiles get a mole, and the first recorded mole
        // counts as caught below.
        List<Tile> freeTiles = [.. controller.PlayingTiles.FindAll(CanPlaceMovingMolePiece).Shuffle(controller.Random).Take(oldTiles.Count)];
        List<Task> animations = [];
        foreach (var tile in freeTiles)
        {
            var mole = new MovingMolePiece();
            tile.SetEntity(mole, ignoreDestroyMission: true, ignoreEffect: true);
            if (controller.View is { } view) animations.Add(view.OnMakeEntity(tile, mole, MakeEntityReason.NONE));
        }

        await Task.WhenAll(animations);
        // IsCaught is true so that OnDestroyEntity doesn't record this mole as hiding again.
        await Task.WhenAll(oldTiles.Take(oldTiles.Count - freeTiles.Count).Select(tile => controller.SendDestroyEntity(tile,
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
        // Maps each tile by its index to the copy's board, in a new list, so that neither game
        // changes the other's record.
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
