using Custom;

namespace Dovudaz.View;

/// <summary>Tells something, or asks.</summary>
internal sealed class MessageBoxPopup : EditBox
{
    private const float BoxWidth = 560;
    private const float Margin = 34;
    private const float LetterSize = 20;

    private readonly TaskCompletionSource<bool?> _answer = new();

    public MessageBoxPopup(string title, string message, string ok, string cancel) : this(title, message, ok, cancel, HeightOf(message))
    {
    }

    private MessageBoxPopup(string title, string message, string ok, string cancel, float textHeight)
        : base(title, BoxWidth, HeadHeight + textHeight + 110)
    {
        Closed = () => _answer.TrySetResult(null);
        var hasTwo = cancel.Length > 0;
        Plate.Add(new Thing("Message", Box.Top(BoxWidth - 2 * Margin, textHeight, y: HeadHeight + 18), new Label(message, LetterSize, GameText.OnCream)));
        Plate.Add(WorkButton.Make(ok, Box.Bottom(180, 44, hasTwo ? 100 : 0, 24), () => Choose(true), "edit_button_green"));
        if (hasTwo) Plate.Add(WorkButton.Make(cancel, Box.Bottom(180, 44, -100, 24), () => Choose(false)));
    }

    public Task<bool?> Answer => _answer.Task;

    private static float HeightOf(string message)
    {
        var measure = new Thing("Measure", new Box(BoxWidth - 2 * Margin, 0));
        var label = new Label(message, LetterSize);
        measure.Add(label);
        return label.Extent.Y;
    }

    private void Choose(bool answer)
    {
        _answer.TrySetResult(answer);
        ClosePopup();
    }
}
