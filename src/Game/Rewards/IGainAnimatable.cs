namespace Custom;

/// <summary>A target to which rewards fly.</summary>
public interface IGainAnimatable
{
    Thing Thing { get; }

    /// <summary>Returns true if the reward flies to this target.</summary>
    bool IsValidGainUI(RewardInfo reward);

    /// <summary>World position where rewards land.</summary>
    Vector2 GetDestPos();

    /// <summary>Called when a reward has landed.</summary>
    void OnArrived();
}
