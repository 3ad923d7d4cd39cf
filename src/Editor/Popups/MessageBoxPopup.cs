using Custom;

namespace Dovudaz.View;

/// <summary>Popup with a message or a question.</summary>
internal sealed class MessageBoxPopup : EditPopup
{
    private const float BoxWidth = 560;
    private const float Margin = 34;
    private const float LineWidth = BoxWidth - 2 * Margin;
    private const float LetterSize = 20;

    private readonly TaskCompletionSource<bool?> _answer = new();

    public MessageBoxPopup(string title, string message, string ok, string cancel) : this(title, Fit(message), ok, cancel)
    {
    }

    private MessageBoxPopup(string title, (string Text, float Height) message, string ok, string cancel)
        : base(title, BoxWidth, HeadHeight + message.Height + 110)
    {
        Closed = () => _answer.TrySetResult(null);
        var hasTwo = cancel.Length > 0;
        Content.Add(new Thing("Message", Box.Top(LineWidth, message.Height, y: HeadHeight + 18), new Label(message.Text, LetterSize, GameText.OnCream)));
        Content.Add(CompactButton.Make(ok, Box.Bottom(180, 44, hasTwo ? 100 : 0, 24), () => Close(true), "edit_button_green"));
        if (hasTwo) Content.Add(CompactButton.Make(cancel, Box.Bottom(180, 44, -100, 24), () => Close(false)));
    }

    public Task<bool?> Answer => _answer.Task;

    // Breaks words that are longer than a line, for example paths and quotes from a file.
    private static (string Text, float Height) Fit(string message)
    {
        var label = new Label("", LetterSize);
        var wordStart = 0;
        for (var i = 0; i < message.Length; i++)
        {
            if (char.IsWhiteSpace(message[i])) wordStart = i + 1;
            label.Text = message[wordStart..(i + 1)];
            if (label.Extent.X <= LineWidth) continue;
            message = message.Insert(i, "\n");
            wordStart = i + 1;
        }

        label.Text = message;
        new Thing("Measure", new Box(LineWidth, 0)).Add(label);
        return (message, label.Extent.Y);
    }

    private void Close(bool answer)
    {
        _answer.TrySetResult(answer);
        ClosePopup();
    }
}
