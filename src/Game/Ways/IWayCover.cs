namespace Custom;

/// <summary>What the player sees while one scene takes the place of another.</summary>
public interface IWayCover : IChangeScene
{
    void Show();

    void Hide();
}
