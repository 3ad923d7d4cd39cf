namespace Coppermere.Stage;

public static class AnimatorSound
{
    /// <summary>Plays a sound each time the animation clip reaches this time.</summary>
    public static Clip PlaySound(this Clip clip, float time, string clipName) => clip.Call(time, thing => thing.World.Sounds.Play(clipName));
}
