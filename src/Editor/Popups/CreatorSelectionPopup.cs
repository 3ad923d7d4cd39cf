using Custom;

namespace Dovudaz.View;

/// <summary>Popup for the pieces that a creator makes in addition to fruits.</summary>
internal sealed class CreatorSelectionPopup : EditPopup
{
    private const float BoxWidth = 600;
    private const float Margin = 26;
    private const float RowHeight = 38;
    private const float PictureSize = 32;
    private const float FootHeight = 66;

    /// <param name="creator">Each selection changes it immediately.</param>
    /// <param name="details">Everything that the creator can make.</param>
    public CreatorSelectionPopup(Creator creator, IReadOnlyList<CreatorDetail> details, Action changed)
        : base(
            creator is CreatorPiece ? "This machine makes" : "What falls in here", BoxWidth, HeightOf(details.Count),
            creator is CreatorPiece ? "creator_body" : "default_creator_background", 0.16f)
    {
        var columnWidth = (BoxWidth - 2 * Margin) / 2;
        var rows = RowsOf(details.Count);
        for (var i = 0; i < details.Count; i++)
        {
            var (column, row) = Math.DivRem(i, rows);
            var toggle = Toggle(creator, details[i], columnWidth - CheckBox.IndentIn(WidgetStyle.Compact) - 8, changed);
            var option = new Thing("Option", Box.TopLeft(columnWidth, RowHeight, Margin + column * columnWidth, HeadHeight + 14 + row * RowHeight));
            option.Add(toggle.Thing);
            toggle.Thing.Position = new((toggle.Thing.Box!.Size.X - columnWidth) / 2, 0);
            Content.Add(option);
        }

        Content.Add(new Thing("Note", Box.BottomLeft(BoxWidth - 2 * Margin - 116, 24, Margin, 26),
            new Label("Fruits always fall in. Set the number of others in \"Falls in\".", 18, Note) { Align = Align.Left, Shrinks = true }));
        Content.Add(CompactButton.Make("Done", Box.BottomRight(100, 42, Margin, 18), ClosePopup, "edit_button_green"));
    }

    private static float HeightOf(int count) => HeadHeight + 14 + RowsOf(count) * RowHeight + FootHeight;

    private static int RowsOf(int count) => (count + 1) / 2;

    private static CheckBox Toggle(Creator creator, CreatorDetail detail, float width, Action changed)
    {
        var label = new Thing("Label", Box.Right(width, PictureSize))
        {
            new Thing("Name", Box.Fill(PictureSize + 10, 0, 0, 0),
                new Label(EntityNames.Of(detail.Entity), 18, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        };
        if (detail.SpriteName is { } picture)
            label.Add(new Thing("Picture", Box.Left(PictureSize, PictureSize), new Image(picture) { Shape = ImageShape.Fitted, TakesTouches = false }));
        CheckBox? toggle = null;
        toggle = new(label, Select, WidgetStyle.Compact) { IsOn = creator.IsCreationAvailable(detail.Entity) };
        return toggle;

        void Select()
        {
            creator.Select(detail.Entity, toggle!.IsOn);
            changed();
        }
    }
}
