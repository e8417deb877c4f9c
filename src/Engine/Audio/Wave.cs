namespace Engine;

enum Wave { Sine, Triangle, Square, Saw, Noise }
