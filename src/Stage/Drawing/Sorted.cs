namespace Coppermere.Stage;

/// <summary>A trait with a place in the drawing order.</summary>
public abstract class Sorted : Trait
{
    private string _sortingLayer = SortingLayers.Default;
    private int _order;

    /// <summary>One of the <see cref="SortingLayers"/>.</summary>
    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            if (_sortingLayer == value) return;
            LayerIndex = SortingLayers.RankOf(value);
            _sortingLayer = value;
            OrderChanged();
        }
    }

    /// <summary>Order within the layer; higher values cover lower ones.</summary>
    public int Order
    {
        get => _order;
        set
        {
            if (_order == value) return;
            _order = value;
            OrderChanged();
        }
    }

    internal int LayerIndex { get; private set; } = SortingLayers.RankOf(SortingLayers.Default);

    private protected void OrderChanged()
    {
        if (IsLive) World.Drawing.OrderChanged();
    }
}
