namespace Coppermere.Stage;

/// <summary>Everything below this thing is sorted among itself and counts as one towards the outside.</summary>
public class SortGroup : Sorted
{
    private bool _standsAlone;

    /// <summary>Leaves the group above it and is sorted against the whole world.</summary>
    public bool StandsAlone
    {
        get => _standsAlone;
        set { _standsAlone = value; OrderChanged(); }
    }
}
