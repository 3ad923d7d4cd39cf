namespace Custom;

/// <summary>Rewards fly to it.</summary>
public interface IGainAnimatable
{
    Thing Thing { get; }

    /// <summary>Whether it takes such a reward.</summary>
    bool IsValidGainUI(RewardInfo reward);

    /// <summary>The place in the world where rewards land.</summary>
    Vector2 GetDestPos();

    /// <summary>One has landed.</summary>
    void OnArrived();
}
