namespace Mirevale.Ui.Widgets.Tabs;

/// <summary>A tab strip with one tab per item.</summary>
public abstract class SelectableTabContainer<T, TData> : SelectableTabContainerBase where T : SelectableTabBase
{
    readonly EngineLogger _log = new("SelectableTabContainer");

    public UiRect Root;
    public UiRect Container;
    public Template TabTemplate;

    readonly List<T> _tabs = [];
    readonly List<TData> _data = [];
    Func<TData, Template>? _templateFunction;

    public event SelectableTabContainerEvent<TData>? OnSelectedChanged;

    public MReactiveProperty<int> SelectedIndex { get; } = new(-1);   // -1 if none is selected

    public TData? SelectedData => SelectedIndex.Value >= 0 && SelectedIndex.Value < _data.Count ? _data[SelectedIndex.Value] : default;

    public IReadOnlyList<TData> Data => _data;

    protected IReadOnlyList<T> Tabs => _tabs;

    /// <summary>Must be called before a tab is selected.</summary>
    public override void Init() => SelectedIndex.OnChanged += OnIndexChanged;

    /// <summary>Sets a function that picks the template for each item.</summary>
    public void SetupTemplateFunction(Func<TData, Template> function) => _templateFunction = function;

    public override void CreateTabs(List<object> data) => CreateTabs(data.ConvertAll(static item => (TData)item));

    /// <summary>Adds a tab for each item and deselects all tabs. Call <see cref="ClearTabs"/> first to replace the existing ones.</summary>
    public void CreateTabs(List<TData> data)
    {
        _data.Clear();
        _data.AddRange(data);
        for (int i = 0; i < data.Count; i++)
            _tabs.Add(CreateTab(data[i], i));
        foreach (T tab in _tabs)
            tab.Select(false);
    }

    /// <summary>Removes all tabs without raising an event.</summary>
    public override void ClearTabs()
    {
        _data.Clear();
        foreach (T tab in _tabs)
            tab.Object.Destroy();
        _tabs.Clear();
        SelectedIndex.SetValueWithoutNotify(-1);
    }

    /// <summary>Selects a tab. If the index is out of range, selects the first or last one.</summary>
    /// <param name="forceNotify">Whether to raise the event even if the tab is already selected.</param>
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
