namespace Dovudaz;

/// <summary>View of a board in the level editor. Nothing waits for its animations.</summary>
public interface IEditGameView : IGameView;
