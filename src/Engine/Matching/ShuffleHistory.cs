namespace Dovudaz;

/// <summary>One move of a shuffle: what lay on one tile goes to another, perhaps in new colours.</summary>
public sealed record ShuffleHistory(Tile From, Tile To, List<Entity> ShuffleEntities, bool ColorChanged);
