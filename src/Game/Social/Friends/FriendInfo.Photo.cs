using System.Numerics;

namespace Mirelglow;

// The friend's picture. It is downloaded once in a run, and when that fails a drawn face stands in for good.
public sealed partial class FriendInfo
{
    /// <summary>All records of one friend share it.</summary>
    sealed class Face
    {
        public Sprite? Picture;
        /// <summary>Set while the download runs.</summary>
        public Action? Arrived;
    }

    /// <summary>Whose picture an object is to show: a list may have given it to another friend by the time that a download ends.</summary>
    sealed class Frame : Component
    {
        [NotStored] public Face? Wanted;
    }

    Face face = new();

    public Sprite? mTex { get => face.Picture; set => face.Picture = value; }

    /// <param name="loading">Shown during the download.</param>
    /// <param name="photoTexture">Has a sprite widget or a sprite renderer.</param>
    /// <param name="photoW">In units of the interface; a widget with anchors keeps its own size.</param>
    public void GetPhoto(SceneObject? loading, SceneObject? photoTexture, MonsterKind fallBackFace, int photoW, int photoH)
    {
        var frame = photoTexture.Alive()?.GetOrAdd<Frame>();
        frame?.Wanted = face;
        mTex ??= Neighbours.FaceOf(this);
        if (mTex == null && !UIUtils.CorrectUrl(photo))
        {
            if (!string.IsNullOrEmpty(photo)) Log.Info("Wrong texture for photo: " + photo);
            SetFallBackTexture(fallBackFace);
        }
        SetTexture(loading, photoTexture, photoW, photoH);
        if (mTex != null || !UIUtils.CorrectUrl(photo)) return;

        loading.Alive()?.Active = true;
        if (face.Arrived == null) PhotoLoader.Load(photo!, picture =>
        {
            if (picture != null) mTex = picture;
            else SetFallBackTexture(fallBackFace);
            var arrived = face.Arrived;
            face.Arrived = null;
            arrived?.Invoke();
        });
        face.Arrived += () =>
        {
            if (frame == null) Log.Warning($"Texture for {GetFullName()} loaded, but UItexture or Renderer already destroyed");
            else if (frame.Wanted == face) SetTexture(loading, photoTexture, photoW, photoH);
        };
    }

    void SetFallBackTexture(MonsterKind kind) => mTex =
        kind != MonsterKind.None ? PrefabLibrary.GetFace(EnumText.Name(kind).ToLowerInvariant() + "-monster-icon300")
            ?? GuiSettings.GetUnknownFaceTexture()
        : Friends.IsMe(this) ? Assets.Load<Sprite>("face-mirel")
        : GuiSettings.GetUnknownFaceTexture();

    void SetTexture(SceneObject? loading, SceneObject? target, int width, int height)
    {
        loading.Alive()?.Active = false;
        if (target == null) return;
        if (target.Get<Sprite2DWidget>() is { } widget)
        {
            widget.Sprite = mTex;
            if (mTex != null && widget.LeftAnchor?.Target == null)
                widget.Size = Vector2.Truncate(mTex.Size * Fitting(mTex.Size, width, height));
        }
        if (target.Get<SpriteRenderer>() is { } renderer)
        {
            renderer.Sprite = mTex;
            // One unit of the world, whatever the picture's own size: the face's template scales it.
            if (mTex != null) target.LocalScale = new Vector3(Fitting(mTex.WorldSize, 1, 1));
        }
    }

    static float Fitting(Vector2 size, float width, float height) => size.X > size.Y ? width / size.X : height / size.Y;
}
