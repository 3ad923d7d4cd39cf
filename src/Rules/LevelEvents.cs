using VelModule.Postwing;

namespace Custom;

// Events of running levels, in addition to those of the engine.

/// <summary>Raised when an entity is destroyed, but not during the bonus time.</summary>
public interface ICollectEvent : ISubjectEvent
{
    void OnCollect(Entity entity);
}

/// <summary>Raised when two rainbows are merged.</summary>
public interface IDoubleRainbowEvent : ISubjectEvent
{
    void OnDoubleRainbow();
}

/// <summary>Raised when the reward for a winning streak has been placed on the board. The level waits until all listeners are done.</summary>
public interface IWinStreakEvent : ISubjectEvent
{
    Task OnCreateWinStreakReward(WinStreakBoosterInfo info);
}

/// <summary>Raised when a move of the player has left exactly five moves.</summary>
public interface ILastMovesEvent : ISubjectEvent
{
    void OnLastMoves(int moves);
}

/// <summary>Raised when the player continues a lost level.</summary>
public interface IContinueEvent : ISubjectEvent
{
    void OnContinue(int addedMoves);
}
