namespace Mirelglow;

/// <summary>The place of the object's renderer in the order of drawing.</summary>
public sealed class RenderSorter : Component
{
    Renderer? _Renderer;

    public Renderer? Renderer => _Renderer ??= Get<Renderer>();
    public bool HaveRenderer => Renderer != null;

    public string Layer
    {
        get => Renderer?.SortingLayer.ToString() ?? "";
        set { if (Renderer is { } renderer) renderer.SortingLayer = Named(value); }
    }

    public int LayerId
    {
        get => (int)(Renderer?.SortingLayer ?? SortingLayer.Default);
        set { if (Renderer is { } renderer) renderer.SortingLayer = (SortingLayer)value; }
    }

    public int OrderInLayer
    {
        get => Renderer?.SortingOrder ?? 0;
        set { if (Renderer is { } renderer) renderer.SortingOrder = value; }
    }

    internal static SortingLayer Named(string layer) => Enum.TryParse(layer, out SortingLayer known) ? known : SortingLayer.Default;
}

/// <summary>Lets an animation change the order of drawing.</summary>
public sealed class RenderSorterAnimator : Component
{
    /// <summary>The layer's place among all layers, 0 to 7.</summary>
    public float LayerId;
    public float OrderInLayer;
    public new bool Enabled;
    public bool ExecuteInEditMode;

    RenderSorter? _Sorter;

    public RenderSorter? Sorter => _Sorter ??= Get<RenderSorter>();
    public bool HaveSorter => Sorter != null;

    protected override void OnSceneStart() => CopyValues();
    protected override void OnEnabled() => CopyValues();

    /// <summary>Begins from where the object is.</summary>
    public void CopyValues()
    {
        if (Sorter is not { } sorter) return;
        LayerId = SortingLayers.Index((SortingLayer)sorter.LayerId);
        OrderInLayer = sorter.OrderInLayer;
    }

    protected override void OnFrame()
    {
        if (!ExecuteInEditMode || !Enabled || Sorter is not { } sorter) return;
        int place = (int)MathF.Round(LayerId);
        if (place >= 0 && place < SortingLayerExposer.UniqueIds.Count) sorter.LayerId = SortingLayerExposer.UniqueIds[place];
        sorter.OrderInLayer = (int)MathF.Round(OrderInLayer);
    }
}

/// <summary>Stays so many steps in front of another object.</summary>
public sealed class RenderSorterStealer : Component
{
    public RenderSorter? targetSorter;
    public int orderInLayer;

    protected override void OnLateFrame()
    {
        if (targetSorter.Alive() is not { } target || Get<RenderSorter>() is not { } own) return;
        (own.LayerId, own.OrderInLayer) = (target.LayerId, target.OrderInLayer + orderInLayer);
    }
}

/// <summary>Lets its camera sort as flat scenes need it.</summary>
public sealed class Perspective2DSortMode : Component
{
    protected override void OnCreated()
    {
        if (Get<Camera>() is { } camera) camera.Sort = CameraSort.AlongView;
    }
}
