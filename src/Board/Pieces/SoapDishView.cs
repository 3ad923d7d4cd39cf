namespace Custom;

/// <summary>Soap dish whose foam swells when it makes a bubble.</summary>
public sealed class SoapDishView : CustomEntityView
{
    /// <summary>Seconds from the start of the swelling until the bubble appears.</summary>
    public const float BlowSeconds = 0.3f;

    private const int Foam = 1; // index of the foam among the pictures of the dish

    public override void OnMakeOtherEntity(Tile tile, Entity entity)
    {
        if (entity.Index == EntityIndex.DURABLE_COVER) Body[Foam].Thing.PunchScale(new(20), 0.4f, swings: 1);
    }
}
