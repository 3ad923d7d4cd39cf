namespace Dovudaz.Tests.Board;

public sealed class TileTests
{
    [Test]
    public void Entities_on_all_layers_are_sorted_from_the_top()
    {
        var tile = new TestBoard(". .")[0, 0];
        var layers = Enum.GetValues<Layer>()[..^1]; // without END, which is only an upper bound
        foreach (var layer in layers) tile.AddOrUpdateEntity(new TestEntity(layer));

        List<Layer> fromTop = [];
        foreach (var entity in tile.Entities.Sorted) fromTop.Add(entity.Layer);
        Assert.That(fromTop, Is.EqualTo(layers.Reverse()));
    }

    private sealed class TestEntity(Layer layer) : EntityWithParameter<ZeroParameter>(EntityIndex.DUMMY, layer, new(), EntityRules.None);
}
