namespace VovUzorudid.Mirrorleaf;

/// <summary>Uploads the player's records of levels when they change, such as stars and losses.</summary>
internal sealed class LevelUploader : ILevelListener
{
    public LevelUploader() => LevelInfoWrapper.Changed += record => Upload(record.Level); // testers can also change records without playing

    public void OnLevelEnded(LevelResult result)
    {
        if (result.EndReason != GameEndReason.CANCEL) Upload(result.Level); // leaving a level doesn't change its record
    }

    public void OnFinalScoreSet(LevelResult result, int before) => Upload(result.Level);

    public void OnLevelRestored(int level) => Upload(level);

    private static void Upload(int level)
    {
        MirrorleafHelper.UploadClientData(ULDL.Kind, ULDL.IndexOf(level));
        MirrorleafHelper.UploadClientData(UGD.Kind);
    }
}
