namespace Dovudaz;

/// <summary>What things are worth to a solver.</summary>
public interface IWeightStrategy
{
    /// <summary>Anything that counts for a goal.</summary>
    float MissionWeight { get; }

    /// <summary>A new special piece, and whatever makes way for a treasure.</summary>
    float ExtraWeight { get; }

    float GetEntityWeight(Entity entity);

    float GetMissionEntityWeight(Entity entity);

    /// <param name="leftCount">The moves until it explodes.</param>
    float GetTimeBombScore(int leftCount);
}

public sealed class DefaultWeightStrategy : IWeightStrategy
{
    private const int SoonExploding = 6;

    public float MissionWeight => 10_000;

    public float ExtraWeight => 1000;

    public float GetEntityWeight(Entity entity) => entity.Index switch
    {
        EntityIndex.NORMAL_PIECE => 10,
        EntityIndex.GROW_PIECE => ExtraWeight,
        _ => entity.CanMove() ? 100 : ExtraWeight,
    };

    public float GetMissionEntityWeight(Entity entity) => 1;

    public float GetTimeBombScore(int leftCount) => leftCount < SoonExploding ? MissionWeight * (SoonExploding - leftCount) * 2 : MissionWeight;
}
