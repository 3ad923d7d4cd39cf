using HeartSystem;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Converts everything that the player has, except the records of levels.</summary>
internal sealed class UGDConverter : DataConverterBase
{
    // Classes that own parts of the saved game. PlayerInfo is loaded first, because others need the highest cleared level.
    private static readonly (Action<UGD> Save, Action<UGD> Load)[] Owners =
    [
        (PlayerInfo.SaveData, PlayerInfo.LoadData),
        (KeyedValues.SaveData, KeyedValues.LoadData),
        (RewardVideo.SaveData, RewardVideo.LoadData),
        (_ => { }, EpisodeClearManager.LoadData),
        (_ => { }, Gift.LoadData),
        (Wallet.SaveData, Wallet.LoadData),
        (HeartManager.SaveData, HeartManager.LoadData),
        (data => ForEachEvent(controller => controller.SaveData(data)), data => ForEachEvent(controller => controller.LoadData(data))),
        (MailBox.SaveData, MailBox.LoadData),
        (Tallyman.SaveData, Tallyman.LoadData),
        (SeasonShelf.SaveData, SeasonShelf.LoadData),
    ];

    public override string Key => UGD.Kind;

    public override DataObjectBase LoadFromClient(int index)
    {
        var data = new UGD { lst = DateTimeWrapper.Now };
        foreach (var (save, _) in Owners) save(data);
        return data;
    }

    public override DataObjectBase LoadFromJsonStr(string jsonStr, int index) => UGD.Read(jsonStr);

    public override void SaveToClient(DataObjectBase dataObject)
    {
        var data = (UGD)dataObject;
        data.CorrectDates();
        EventController.LoadGame(() => Array.ForEach(Owners, owner => owner.Load(data)));
    }

    private static void ForEachEvent(Action<EventController> call)
    {
        foreach (var controller in EventController.ManagedEvents) call(controller);
    }
}
