namespace Coppermere.Stage;

public static class AnimatorSound
{
    /// <summary>Plays a sound once in each pass of the clip.</summary>
    public static Clip PlaySound(this Clip clip, float time, string clipName) => clip.Call(time, thing => thing.World.Sounds.Play(clipName));
}
