using Tarnwick;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>The game's version and the player's id for support requests, with a button that copies the id.</summary>
internal sealed class AccountId(Box place) : AccountPart("AccountId", place)
{
    protected override void Show()
    {
        var id = HeliosHelper.UserId;
        var text = id is null ? $"Version {Platform.Version}" : $"Version {Platform.Version}  ·  {id}";
        Add(new Thing("Text", Box.Fill(0, 0, id is null ? 0 : 60, 0), new Label(text, 26, GameText.OnCream)));
        if (id is not null) Add(new RoundButton("Copy", "copy", Box.Right(50, 52, x: 36), () => Copy(id)).Thing);
    }

    private void Copy(string id)
    {
        World.Copy(id);
        TextBubble.Show("ID copied", new(200, 86), Thing, width: 200, height: 90);
    }
}
