using VelModule.Postwing;

namespace Custom;

// What observers of a level of this game can subscribe to, beside the engine's events.

/// <summary>Something was destroyed in play and not by the bonus at the end.</summary>
public interface ICollectEvent : ISubjectEvent
{
    void OnCollect(Entity entity);
}

/// <summary>Two rainbows were swapped into each other.</summary>
public interface IDoubleRainbowEvent : ISubjectEvent
{
    void OnDoubleRainbow();
}

/// <summary>The gifts of a winning streak lie on the board. The level waits until they have been shown.</summary>
public interface IWinStreakEvent : ISubjectEvent
{
    Task OnCreateWinStreakReward(WinStreakBoosterInfo info);
}

/// <summary>A turn begins with few moves left.</summary>
public interface ILastMovesEvent : ISubjectEvent
{
    void OnLastMoves(int moves);
}

/// <summary>A lost level goes on.</summary>
public interface IContinueEvent : ISubjectEvent
{
    void OnContinue(int addedMoves);
}
