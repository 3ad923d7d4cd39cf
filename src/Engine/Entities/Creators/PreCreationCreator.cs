namespace Dovudaz;

/// <summary>A creator that makes its next pieces in advance. The view can show them above the board, and spawn limits can include them.</summary>
public class PreCreationCreator(EntityIndex index, Layer layer, EntityRules rules) : Creator(index, layer, rules)
{
    private List<Entity> _preCreated = []; // waiting pieces, oldest first
    private int? _dropToIndex; // index and not the tile itself, because a clone of the board has its own tiles
    private int _dropCount;

    /// <summary>The free tiles below need more pieces than this creator has made in advance.</summary>
    public bool IsPreCreatable => _dropCount > 0;

    public override Entity Clone()
    {
        var clone = (PreCreationCreator)base.Clone();
        clone._preCreated = _preCreated.ConvertAll(entity => entity.Clone());
        return clone;
    }

    public int GetPreCreatedEntityCount(Entity entity) => _preCreated.Count(created =>
        SeparateSpawnSettingByDisplayType ? created.CompareTo(entity) == 0 : created.Index == entity.Index);

    public override Entity? GetOrCreateCanMoveEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting)
    {
        if (_preCreated is [var oldest, ..])
        {
            _preCreated.RemoveAt(0);
            if (EditorLogger.EnableLog) EditorLogger.Log($"Return PreCreated: {oldest} at {parentTile}");
            return oldest;
        }

        if (dropToTile.DropCount > 0)
        {
            _dropToIndex = dropToTile.Index;
            _dropCount = dropToTile.DropCount;
        }

        return base.GetOrCreateCanMoveEntity(controller, parentTile, dropToTile, canSpawnByGlobalSetting);
    }

    /// <summary>Creates one piece in advance if more are needed.</summary>
    public void PreCreateEntity(IPlayGameController controller, Tile parentTile, bool canSpawnByGlobalSetting)
    {
        if (_dropToIndex is not { } index) return;

        var dropToTile = controller.Tiles[index];
        if (_preCreated.Count == 0) _dropCount = dropToTile.DropCount;
        if (!IsPreCreatable) return;

        _dropCount--;
        if (CreateEntity(controller, parentTile, dropToTile, canSpawnByGlobalSetting) is not { } entity) return;

        foreach (var observer in controller.SubjectManager.GetSubject<IPreCreateEntitySubject>())
            observer.OnPreCreateEntity(parentTile, dropToTile, entity, _preCreated.Count);
        _preCreated.Add(entity);
    }
}

/// <summary>A <see cref="PreCreationCreator"/> above a column, hidden from players.</summary>
public class PreCreationDefaultCreator() : PreCreationCreator(EntityIndex.DEFAULT_CREATOR, Layer.CREATOR, EntityRules.IsExcludePiece);
