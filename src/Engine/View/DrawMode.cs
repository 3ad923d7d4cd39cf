namespace Dovudaz;

/// <summary>What an entity is drawn for.</summary>
public enum DrawMode
{
    GAME = 0,
    EDITOR = 1,
    EDITOR_FOR_PLACEMENT = 2,
    MISSION = 3,
    MISSION_FOR_PLACEMENT = 4,
}
