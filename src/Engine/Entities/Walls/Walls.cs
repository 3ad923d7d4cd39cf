namespace Dovudaz;

/// <summary>Between its tile and the one above.</summary>
public class TopWall()
    : EntityWithParameter<ZeroParameter>(EntityIndex.TOP_WALL, Layer.TOP_WALL, new(), Nature.IsWall);

/// <summary>Between its tile and the one to the right.</summary>
public class RightWall()
    : EntityWithParameter<ZeroParameter>(EntityIndex.RIGHT_WALL, Layer.RIGHT_WALL, new(), Nature.IsWall);
