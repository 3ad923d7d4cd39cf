using Tarnwick;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>The game's version and the player's id for support requests, with a button that copies the id.</summary>
internal sealed class AccountId(Box place) : AccountPart("AccountId", place)
{
    protected override void Show()
    {
        var player = HeliosHelper.UserId;
        var text = player is null ? $"Version {Platform.Version}" : $"Version {Platform.Version}  ·  {player}";
        Add(new Thing("Text", Box.Fill(0, 0, player is null ? 0 : 60, 0), new Label(text, 26, GameText.OnCream)));
        if (player is not null) Add(new RoundButton("Copy", "copy", Box.Right(50, 52, x: 36), () => Copy(player)).Thing);
    }

    private void Copy(string player)
    {
        World.Copy(player);
        TextBubble.Show("ID copied", new(200, 86), Thing, width: 200, height: 90);
    }
}
