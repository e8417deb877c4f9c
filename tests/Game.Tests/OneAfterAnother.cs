// The game's statics belong to one main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
