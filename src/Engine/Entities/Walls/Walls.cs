namespace Dovudaz;

/// <summary>A wall between its tile and the tile above.</summary>
public class TopWall()
    : EntityWithParameter<ZeroParameter>(EntityIndex.TOP_WALL, Layer.TOP_WALL, new(), EntityRules.IsWall);

/// <summary>A wall between its tile and the tile to the right.</summary>
public class RightWall()
    : EntityWithParameter<ZeroParameter>(EntityIndex.RIGHT_WALL, Layer.RIGHT_WALL, new(), EntityRules.IsWall);
