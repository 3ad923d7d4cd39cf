namespace Dovudaz;

/// <summary>Weights of the events that a solver rates.</summary>
public interface IWeightStrategy
{
    /// <summary>Weight of anything that counts towards a goal.</summary>
    float MissionWeight { get; }

    /// <summary>Weight of new special pieces, and of hits that let a treasure fall.</summary>
    float ExtraWeight { get; }

    float GetEntityWeight(Entity entity);

    float GetMissionEntityWeight(Entity entity);

    /// <param name="leftCount">Number of moves until the bomb explodes.</param>
    float GetTimeBombScore(int leftCount);
}

public sealed class DefaultWeightStrategy : IWeightStrategy
{
    private const int UrgentMoves = 6;

    public float MissionWeight => 10_000;

    public float ExtraWeight => 1000;

    public float GetEntityWeight(Entity entity) => entity.Index switch
    {
        EntityIndex.NORMAL_PIECE => 10,
        EntityIndex.GROW_PIECE => ExtraWeight,
        _ => entity.CanMove() ? 100 : ExtraWeight,
    };

    public float GetMissionEntityWeight(Entity entity) => 1;

    public float GetTimeBombScore(int leftCount) => leftCount < UrgentMoves ? MissionWeight * (UrgentMoves - leftCount) * 2 : MissionWeight;
}
