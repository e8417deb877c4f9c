namespace Mirevale.Ui.Widgets.Tabs;

/// <summary>A strip with a tab for each item, one of them selected.</summary>
public abstract class SelectableTabContainer<T, TData> : SelectableTabContainerBase where T : SelectableTabBase
{
    readonly EngineLogger _log = new("SelectableTabContainer");

    public UiRect Root;
    public UiRect Container;
    public Template TabTemplate;

    readonly List<T> _tabs = [];
    readonly List<TData> _data = [];
    Func<TData, Template>? _templateFunction;

    /// <summary>Gives the index and its item.</summary>
    public event SelectableTabContainerEvent<TData>? OnSelectedChanged;

    /// <summary>-1 until the first is selected.</summary>
    public MReactiveProperty<int> SelectedIndex { get; } = new(-1);

    public TData? SelectedData => SelectedIndex.Value >= 0 && SelectedIndex.Value < _data.Count ? _data[SelectedIndex.Value] : default;

    public IReadOnlyList<TData> Data => _data;

    protected IReadOnlyList<T> Tabs => _tabs;

    /// <summary>Comes before anything else.</summary>
    public override void Init() => SelectedIndex.OnChanged += OnIndexChanged;

    /// <summary>Lets each item have a template of its own.</summary>
    public void SetupTemplateFunction(Func<TData, Template> function) => _templateFunction = function;

    public override void CreateTabs(List<object> data) => CreateTabs(data.ConvertAll(static item => (TData)item));

    /// <summary>Adds them to those that are there, with none selected.</summary>
    public void CreateTabs(List<TData> data)
    {
        _data.Clear();
        _data.AddRange(data);
        for (int i = 0; i < data.Count; i++)
            _tabs.Add(CreateTab(data[i], i));
        foreach (T tab in _tabs)
            tab.Select(false);
    }

    /// <summary>Tells nobody.</summary>
    public override void ClearTabs()
    {
        _data.Clear();
        foreach (T tab in _tabs)
            tab.Object.Destroy();
        _tabs.Clear();
        SelectedIndex.SetValueWithoutNotify(-1);
    }

    /// <summary>An index beyond the ends selects the first or last tab.</summary>
    /// <param name="forceNotify">Tells of it even if it is selected already.</param>
    public void Select(int index, bool forceNotify)
    {
        if (_tabs.Count == 0)
            return;
        index = Math.Clamp(index, 0, _tabs.Count - 1);
        if (forceNotify)
            SelectedIndex.SetValueForceNotify(index);
        else
            SelectedIndex.Value = index;
    }

    public void Select(TData data)
    {
        int index = _data.IndexOf(data);
        if (index < 0)
            _log.Error($"Can't find data to select! (index is: {index})");
        else
            Select(index, forceNotify: false);
    }

    public void Subscribe(SelectableTabContainerEvent<TData> callback, bool callOnSubscribe)
    {
        OnSelectedChanged += callback;
        if (callOnSubscribe)
            callback(SelectedIndex.Value, SelectedData);
    }

    public void Unsubscribe(SelectableTabContainerEvent<TData> callback) => OnSelectedChanged -= callback;

    public void Enable(bool enable) => Root.Object.Active = enable;

    protected abstract void SetupTab(T tab, TData data, int index);

    T CreateTab(TData data, int index)
    {
        var tab = (_templateFunction?.Invoke(data) ?? TabTemplate).Create<T>(Container.Object);
        tab.OnSelectableElementClick += args => Select(index, args.ForceNotify);
        SetupTab(tab, data, index);
        return tab;
    }

    void OnIndexChanged(int previous, int next)
    {
        if (previous != -1)
            _tabs[previous].Select(false);
        _tabs[next].Select(true);
        OnSelectedChanged?.Invoke(next, _data[next]);
    }
}
