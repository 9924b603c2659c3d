using System.Numerics;

namespace Mirelglow;

/// <summary>A friend's face beside a level of the map. Its heart says that a life can be sent.</summary>
public class FriendButtonEngine : CustomMapButton
{
    const int PhotoSize = 48, OrdersEach = 5;
    const float GrowSeconds = 0.2f, ShrinkSeconds = 0.3f;

    sealed class Stack
    {
        public int Faces;
    }

    public SpriteRenderer? PhotoTexture, Loading;
    public SceneObject? onlineObject, neighbourObject, lifeButton;
    /// <summary>Of the heart, under the pointer and otherwise.</summary>
    public Vector3 ScaleTo = new(1.2f), OriginalScale = Vector3.One;
    /// <summary>Off: a tap only sends a life, and does nothing while none can be sent.</summary>
    public bool showProfilePopup = true;

    [NotStored] public FriendInfo? friendInfo;

    protected override void OnSceneStart()
    {
        UpdateRenderer();
        UpdateData();
    }

    /// <summary>Each face lies wholly above those before it.</summary>
    public void UpdateRenderer()
    {
        int lift = OrdersEach * Host.Current.State<Stack>().Faces++;
        foreach (var renderer in Owner.AllInChildren<Renderer>(inactiveToo: true))
        {
            renderer.SortingOrder += lift;
            renderer.Get<RendererSortLayerScript>()?.sortingOrder += lift;
        }
    }

    /// <summary>A new map begins at the bottom again, or its faces would climb over all that flies above it.</summary>
    public static void ResetRendererOffset() => Host.Current.State<Stack>().Faces = 0;

    public void SetFriendInfo(FriendInfo newFriendInfo, MonsterKind fallbackFace, int photoW, int photoH)
    {
        friendInfo = newFriendInfo;
        newFriendInfo.GetPhoto(Loading?.Owner, PhotoTexture?.Owner, fallbackFace, photoW, photoH);
        onlineObject?.Active = newFriendInfo.online;
        neighbourObject?.Active = Neighbours.Include(newFriendInfo);
        newFriendInfo.GetAdditionalData(UpdateAdditionalData, forced: false, debug: false);
    }

    public void Sync(FriendInfo info)
    {
        SetFriendInfo(info, MonsterKind.None, PhotoSize, PhotoSize);
        UpdateData();
    }

    public void UpdateData()
    {
        if (friendInfo != null) UpdateAdditionalData(friendInfo.friendInfoResponse, friendInfo);
    }

    public void UpdateAdditionalData(FriendInfoResponse? response, FriendInfo friend)
    {
        if (IsDestroyed || response == null) return;
        friendInfo = Friends.Latest(friend);
        onlineObject?.Active = response.online;
        SetLives();
    }

    public void SetLives()
    {
        bool canSend = friendInfo?.CanGiftBeReceived() == true && !Friends.IsMe(friendInfo) && Auth.CanGiftsBeSentNow();
        lifeButton?.Active = canSend;
        if (showProfilePopup) return;
        foreach (var collider in Owner.GetAll<SceneCollider>()) collider.Enabled = canSend;
    }

    public override void OnMouseDownCustom() => Open();

    protected void Open()
    {
        if (friendInfo is not { } friend) return;
        if (showProfilePopup) FriendProfilePopup.ShowPopup(friend, LookAgain);
        else SendGiftPopup.ShowPopup(friend, LookAgain);

        void LookAgain() => friend.GetAdditionalData(UpdateAdditionalData, forced: true, debug: false);
    }

    protected override void OnPointerEnter() => ScaleHeart(ScaleTo, GrowSeconds);
    protected override void OnPointerLeave() => ScaleHeart(OriginalScale, ShrinkSeconds);

    void ScaleHeart(Vector3 scale, float seconds)
    {
        if (lifeButton != null) TweenScale.Begin(lifeButton, seconds, scale);
    }
}

/// <summary>For maps that don't tell a tap from a drag: it opens on the press.</summary>
public sealed class FriendButtonEngine3D : FriendButtonEngine
{
    public override void OnMouseDownCustom() { }
    protected override void OnPointerPress() => Open();
}
