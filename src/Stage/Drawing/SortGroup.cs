namespace Coppermere.Stage;

/// <summary>Everything below this thing is sorted among itself and counts as one towards the outside.</summary>
public class SortGroup : Trait
{
    private string _sortingLayer = SortingLayers.Default;
    private int _order;
    private bool _standsAlone;

    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            LayerIndex = SortingLayers.IndexOf(value);
            _sortingLayer = value;
            OrderChanged();
        }
    }

    public int Order
    {
        get => _order;
        set { _order = value; OrderChanged(); }
    }

    /// <summary>Leaves the group above it and is sorted against the whole world.</summary>
    public bool StandsAlone
    {
        get => _standsAlone;
        set { _standsAlone = value; OrderChanged(); }
    }

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf(SortingLayers.Default);

    private void OrderChanged()
    {
        if (IsLive) World.Drawing.OrderChanged();
    }
}
