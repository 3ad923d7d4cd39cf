namespace Dovudaz;

/// <summary>The board of a level that is being edited, on the screen. Nothing waits for it.</summary>
public interface IEditGameView : IGameView;
