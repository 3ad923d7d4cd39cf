namespace Custom;

/// <summary>What lies under the pieces.</summary>
internal static class FloorLooks
{
    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [EntityIndex.NORMAL_SHADE] = new("img_layer{stage}") { Goal = "img_layer1", GoalFlies = true },
        [EntityIndex.DEFAULT_CREATOR] = new(), // seen in the editor only
    };
}
