namespace Dovudaz;

/// <summary>One move of a shuffle: the entities of one tile move to another, and may get new colors.</summary>
public sealed record ShuffleHistory(Tile From, Tile To, List<Entity> ShuffleEntities, bool ColorChanged);
