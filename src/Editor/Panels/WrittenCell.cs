using Dovudaz.View;

namespace Custom;

/// <summary>
/// A field of a panel to write into. What can't be meant isn't written into the level: the label beside the field says why, and
/// the old value comes back when the designer goes on.
/// </summary>
internal static class WrittenCell
{
    /// <param name="width">Null: what is left.</param>
    /// <param name="isCentered">As numbers are.</param>
    /// <param name="read">The text for the value that the level has now.</param>
    /// <param name="takes">Which characters may be written.</param>
    /// <param name="onlyThese">Says so when another one is typed.</param>
    /// <param name="write">Told each change. Says why a text isn't taken; null if it is.</param>
    public static PanelCell Make(float? width, bool isCentered, Func<string> read, Func<char, bool> takes, string onlyThese, Func<string, string?> write)
    {
        TextField? field = null;
        return new(width, Build) { Refresh = Refresh };

        Thing Build(Box place) => (field = new(place, Takes, text => Tell(write(text)), WidgetStyle.Work) { IsCentered = isCentered, Left = Leave }).Thing;

        void Refresh()
        {
            var text = read();
            if (ChosenField.Current.Field != field && field!.Text != text) field.Text = text;
        }

        void Leave()
        {
            Tell(null);
            Refresh();
        }

        bool Takes(char character)
        {
            var isTaken = takes(character);
            if (!isTaken) Tell(onlyThese);
            return isTaken;
        }

        void Tell(string? fault)
        {
            if (field!.Thing.FindAbove<EditView>()?.Tips is not { } tips) return;
            if (fault is null) tips.Hide(field.Thing);
            else tips.Show(field.Thing, fault);
        }
    }
}
