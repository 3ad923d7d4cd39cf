namespace Coppermere.Player;

/// <summary>An event in which players collect fruits of one color. The color is chosen at random for each round.</summary>
public abstract class FruitEventController : CollectEventController
{
    /// <summary>Suffix of the keys that store the color. <see cref="KeyedValues"/> uses it to find them.</summary>
    internal const string KeyEnd = "_COLLECT_COLOR_INDEX_KEY";

    private const int Colors = 4; // number of colors that exist in every level: red, yellow, green and blue

    /// <summary>Index of the color to collect. Fruits on the board have the same indices.</summary>
    public int CurrentColorIndex => PreferencesHelper.GetCount(ColorIndexKey, Colors - 1);

    protected virtual string ColorIndexKey => Name + KeyEnd;

    /// <summary>Called for each destroyed fruit.</summary>
    public void CheckAchieveQuest(int color)
    {
        if (color == CurrentColorIndex) AddProgressInLevel(1);
    }

    protected override void ResetEvent()
    {
        base.ResetEvent();
        Preferences.Current.SetInt(ColorIndexKey, Random.Shared.Next(Colors));
    }
}
