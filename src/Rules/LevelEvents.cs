using VelModule.Postwing;

namespace Custom;

// Events of running levels, in addition to those of the engine.

/// <summary>An entity was destroyed before the bonus time.</summary>
public interface ICollectEvent : ISubjectEvent
{
    void OnCollect(Entity entity);
}

/// <summary>Two rainbows were merged.</summary>
public interface IDoubleRainbowEvent : ISubjectEvent
{
    void OnDoubleRainbow();
}

/// <summary>The reward for a winning streak was placed on the board. The level waits until all listeners are done.</summary>
public interface IWinStreakEvent : ISubjectEvent
{
    Task OnCreateWinStreakReward(WinStreakBoosterInfo info);
}

/// <summary>A turn starts with few moves left.</summary>
public interface ILastMovesEvent : ISubjectEvent
{
    void OnLastMoves(int moves);
}

/// <summary>The player continues a lost level.</summary>
public interface IContinueEvent : ISubjectEvent
{
    void OnContinue(int addedMoves);
}
