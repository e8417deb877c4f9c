// One loop for all: tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
